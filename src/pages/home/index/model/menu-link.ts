import { inject, provide, type InjectionKey } from 'vue'
import { router } from '@/app/router'

/** What the workbench itself does for menu entries that lead to no page, by their link. */
type WorkbenchActions = Record<string, () => void>

const actionsKey: InjectionKey<WorkbenchActions> = Symbol('workbench')

export const provideActions = (actions: WorkbenchActions) => provide(actionsKey, actions)

/** Answers a function that follows a tile's link. */
export function useMenuLink() {
  const actions = inject(actionsKey, {})
  return (link?: string) => {
    const action = actions[link ?? '']
    if (action) action()
    else if (link) router.push(link)
  }
}
