import { getCurrentInstance, inject, type InjectionKey } from 'vue'

export type Choice = string | number | boolean

/** What radios and check boxes see of the group around them. */
interface ChoiceGroup {
  isDisabled(): boolean | undefined
  holds(label?: Choice): boolean
  choose(label?: Choice): void
}

export const choiceGroupKey: InjectionKey<ChoiceGroup> = Symbol('choice group')

/** The group around the control, which it follows unless the page binds it by itself. */
export function useChoiceGroup() {
  const around = inject(choiceGroupKey, undefined)
  const given = getCurrentInstance()?.vnode.props ?? {}
  const bound = 'modelValue' in given || 'model-value' in given
  return bound ? undefined : around
}
