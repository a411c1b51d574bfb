import type { ApiResponse } from '@/request/request'
import type { Doubts } from '@/service/generalmgtapi/fuelApplication'
import { useAsk } from '@/ui/patterns/ask'

const hasDoubts = 'B_B11_005999'

type Send = (forceMark?: string) => Promise<ApiResponse<Doubts | undefined>>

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
