import { usePageTimer } from '@/platform/pages'
import { useAsk } from '@/ui/patterns/ask'
import { useSubmit, type Sending } from '@/ui/patterns/submit'

/** Asks, then sends a moment later; the box closes with the outcome. */
export function useDecision() {
  const ask = useAsk()
  const { submit } = useSubmit()
  const later = usePageTimer()

  return (message: string, sending: Sending) =>
    ask({ title: '提示', message, confirmButtonText: '确定' }, async () => {
      await new Promise<void>((resolve) => later(resolve, 2000))
      await submit({ failureIcon: 'cl-icon-toast-error', ...sending })
    })
}
