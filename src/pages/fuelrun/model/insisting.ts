import type { ApiResponse } from '@/request/request'
import type { Doubts } from '@/service/generalmgtapi/fuelApplication'
import { useAsk } from '@/ui/patterns/ask'

const hasDoubts = 'B_B11_005999'

type Send = (forceMark?: string) => Promise<ApiResponse<Doubts | undefined>>

/** The back end may have doubts about what is sent; it takes it when the user insists on each. */
export function useInsisting() {
  const ask = useAsk()

  return async (send: Send, confirmButtonText: string) => {
    const confirmed: (string | undefined)[] = []
    let answer = await send()
    while (answer.data?.notBlockCode === hasDoubts) {
      const { checkMsg: message = answer.msg, forceMark, checkResList } = answer.data
      const mark = forceMark || checkResList?.[0]?.forceMark
      if (confirmed.includes(mark)) break
      if (!(await ask({ message, confirmButtonText }))) return false
      confirmed.push(mark)
      answer = await send(mark)
    }
    return answer
  }
}
