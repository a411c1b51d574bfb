import { inject, provide } from 'vue'
import { router } from '@/app/router'

/** What the workbench itself does for menu entries that lead to no page. */
interface WorkbenchActions {
  scanUpload: () => void
  recommendCardALi: () => void
}

export function provideActions({ scanUpload, recommendCardALi }: WorkbenchActions) {
  provide('scanCode', scanUpload)
  provide('openBind', recommendCardALi)
}

/** Answers a function that follows a tile's link. */
export function useMenuLink() {
  const actions: Record<string, (() => void) | undefined> = {
    scanUpload: inject('scanCode'),
    recommendCardALi: inject('openBind'),
  }
  return (link?: string) => {
    const action = actions[link ?? '']
    if (action) action()
    else if (link) router.push(link)
  }
}
