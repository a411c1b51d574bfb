import { usePageView } from '@/context'
import { usePagePause } from '@/platform/pages'
import { useAsk } from '@/ui/patterns/ask'

/** Answers a function that asks before it deletes a sample card, which takes a moment. */
export function useRemoval() {
  const view = usePageView()
  const ask = useAsk()
  const pause = usePagePause()

  return async (card?: { restore(): void } | null) => {
    if (!(await ask('是否删除？', () => pause(500)))) return
    card?.restore()
    view.showToast('删除成功')
  }
}
