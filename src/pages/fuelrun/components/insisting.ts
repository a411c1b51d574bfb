import type { ApiResponse } from '@/config/request'
import { useAsk } from '@/ui/patterns/ask'

const hasDoubts = 'B_B11_005999'

interface Doubts {
  notBlockCode?: string
  /** What the user is to confirm, if the message doesn't say it. */
  checkMsg?: string
  /** Goes with what is sent again; for an approval it is in the list. */
  forceMark?: string
  checkResList?: { forceMark: string }[]
}

type Send = (forceMark?: string) => Promise<ApiResponse<Doubts | null>>

/** The back end may have doubts about what is sent; it takes it when the user insists. */
export function useInsisting() {
  const ask = useAsk()

  return async (send: Send, confirmButtonText: string) => {
    const answer = await send()
    const { data, msg } = answer
    if (data?.notBlockCode !== hasDoubts) return answer
    const insists = await ask({ message: data.checkMsg ?? msg, confirmButtonText })
    return insists && send(data.forceMark ?? data.checkResList?.[0]?.forceMark)
  }
}
