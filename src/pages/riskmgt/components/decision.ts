import { useAskAndSend } from '@/ui/patterns/ask-and-send'

/** Asks, then sends a moment later. Answers nothing unless it succeeded. */
export function useDecision() {
  const askAndSend = useAskAndSend()

  return <Answer>(message: string, send: () => Promise<Answer>) =>
    askAndSend({
      title: '提示',
      message,
      confirmButtonText: '确定',
      wait: 2000,
      once: true,
      failureIcon: 'cl-icon-toast-error',
      send,
    })
}
