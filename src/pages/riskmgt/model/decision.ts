import { announce } from '@/context'
import { usePageTimer } from '@/platform/pages'
import { useAsk } from '@/ui/patterns/ask'

/** Asks, then sends a moment later; the box closes with the outcome. Answers whether it was done. */
export function useDecision() {
  const ask = useAsk()
  const later = usePageTimer()

  return async (message: string, send: () => Promise<unknown>, success: string) => {
    const question = {
      title: '提示',
      message,
      confirmButtonText: '确定',
      once: true,
      failureIcon: 'cl-icon-toast-error',
    }
    const done = await ask(question, async () => {
      await new Promise<void>((resolve) => later(resolve, 2000))
      await send()
    })
    if (done) announce(success)
    return done
  }
}
