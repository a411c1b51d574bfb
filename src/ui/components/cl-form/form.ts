import { computed, inject, type InjectionKey, type Ref } from 'vue'
import type { Size } from '@/utils/format'
import type { FieldError, FormRule, FormRules } from './check-fields'

export type LabelPosition = 'left' | 'right' | 'top'

export interface FormSettings {
  /** By the path of the field. */
  rules?: FormRules
  disabled?: boolean
  /** Errors stand under their fields, the first one shows in a toast, or the page shows them. */
  tips?: 'inner' | 'toast' | 'none'
  labelWidth?: Size
  labelPosition?: LabelPosition
  /** Changed rules are tried at once on the fields that need an entry. */
  validateOnRuleChange?: boolean
}

export interface FormItem {
  /** Of the row's field; a row without it takes no part in the validation. */
  readonly path?: string
  readonly rules: FormRule[]
  clearValidate(): void
  onError(errors: FieldError[]): void
}

/** What a form gives to the rows and controls inside it. */
export interface Form {
  readonly settings: Readonly<FormSettings>
  readonly data: Readonly<Ref<object | undefined>>
  /** The rows on the screen, in their order. */
  readonly items: Set<FormItem>
}

export const formKey: InjectionKey<Form> = Symbol('form')

/** A control is disabled by itself or by the form around it. */
export function useFormDisabled(own: () => boolean | undefined = () => false) {
  const form = inject(formKey, undefined)
  return { disabled: computed(() => Boolean(form?.settings.disabled || own())) }
}
