import { announce } from '@/context'
import { usePagePause } from '@/platform/pages'
import { useAsk } from '@/ui/patterns/ask'

/** Asks, then sends a moment later; the box closes with the outcome. Answers whether it was done. */
export function useDecision() {
  const ask = useAsk()
  const pause = usePagePause()

  return async (message: string, send: () => Promise<unknown>, success: string) => {
    const question = {
      title: '提示',
      message,
      confirmButtonText: '确定',
      once: true,
      failureIcon: 'cl-icon-toast-error',
    }
    const done = await ask(question, async () => {
      await pause(2000)
      await send()
    })
    if (done) announce(success)
    return done
  }
}
