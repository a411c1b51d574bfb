import { router } from '@/app/router'
import { usePageView } from '@/context'
import { failureText } from '@/platform/errors'
import { usePagePause } from '@/platform/pages'
import { service } from '@/service'
import type { DayCheck, EndDayRecord } from '@/service/generalmgtapi/endDayManage'
import { useAsk } from '@/ui/patterns/ask'
import { useMasked } from '@/ui/patterns/masked'
import { useSubmit } from '@/ui/patterns/submit'

const dialog = { title: '审核提示', cancelled: '已取消' }
const opening = '当前营业日'
const ending = '是否继续日结审核？'

/** What a check says of a business day. */
const verdict = { free: 0, blocked: 1, doubtful: 2 }

const slowLine = '当前网络环境较差，请稍后或更换网络后重试'

/** All warnings in one question; each of them comes as a question of its own. */
const joinWarnings = (warnings: string[]) =>
  opening + warnings.map((text) => text.slice(opening.length, -ending.length)).join('') + ending

/** Asks the back end whether a business day may be closed, then closes it or tells what is missing. */
export function useDayReview(reload: () => Promise<void>) {
  const view = usePageView()
  const ask = useAsk()
  const pause = usePagePause()
  const masked = useMasked()
  const { submit } = useSubmit()

  const approve = ({ stationCode, businessDay }: EndDayRecord, sign: string, warnings?: string[]) =>
    submit({
      send: () =>
        masked(() =>
          service.EndDayManage.approve({ stationCode, businessDay, sign, msg: warnings?.join() }),
        ),
      success: warnings ? undefined : '操作成功',
      next: () => masked(reload),
      failureText: slowLine,
    })

  const blocks: Record<string, (day: EndDayRecord, message: string) => unknown> = {
    async BCL000007({ businessDay, stationName, stationCode }, message) {
      if (!(await ask({ ...dialog, message, confirmButtonText: '去记录' }))) return
      router.push({
        path: '/pages/generalmgt/endDayManage/profitLoss/profitLossList',
        query: { businessDay, stationName, stationCode },
      })
    },
    BCL000008: () =>
      view.fail('日结审核失败，当前营业日天然气罐超出损溢限额，请到门户记录零售损溢超标原因。'),
    async BCL000066({ businessDay, stationCode, diffApplyNo }, message) {
      const buttons = { cancelButtonText: '退出审核', confirmButtonText: '发起申请' }
      if (!(await ask({ message, ...buttons }))) return
      router.push({
        path: '/pages/generalmgt/endDayManage/difference',
        query: { businessDay, stationCode, diffApplyNo },
      })
    },
  }

  async function check({ stationCode, businessDay }: EndDayRecord) {
    await pause(1000)
    return (await service.EndDayManage.check({ stationCode, businessDay })).data
  }

  async function decide(day: EndDayRecord, answer: DayCheck) {
    const { taskNo = '', msgList: messages = [], sign } = answer
    const result = Number(answer.checkResult)

    if (result === verdict.free) await approve(day, sign)
    else if (result === verdict.blocked) {
      const block = blocks[taskNo] ?? ((_, text) => view.fail(text))
      await block(day, messages[0] ?? '')
    } else if (result === verdict.doubtful) {
      if (await ask({ ...dialog, message: joinWarnings(messages) })) {
        await approve(day, sign, messages)
      }
    }
  }

  return async function review(day: EndDayRecord) {
    const message = '审核前请确认账目无误，审核后油品账将不可更改，确定审核吗？'
    if (!(await ask({ ...dialog, message }))) return
    try {
      await decide(day, await masked(() => check(day)))
    } catch (error) {
      view.fail(failureText(error, slowLine))
    }
  }
}
