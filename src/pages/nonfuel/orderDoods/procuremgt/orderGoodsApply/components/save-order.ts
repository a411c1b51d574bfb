import { useAppContext, usePageView, useRefresh } from '@/context'
import { copyMappedFields } from '@/pages/nonfuel/orderDoods/components/bill'
import { useMasked } from '@/pages/nonfuel/orderDoods/components/masked'
import { useStore } from '@/store'
import { useSubmit } from '@/ui/patterns/submit'
import type { Order, OrderHeader } from './order'
import { refusalOf } from './order-rules'
import { saveBody } from './save-body'
import { Failure } from '@/platform/errors'

const submittedFields = [
  'billNo,createTime,grpOrgCode,orderGoodsApplyId',
  'orgCode,provinceOrgCode,shardingCode,version',
].join()

interface Tools {
  /** Makes sure that the amounts belong to the quantities. */
  settle: () => Promise<unknown>
  openStored: (order: OrderHeader) => Promise<unknown>
}

/** Saves an order and hands it in, and leaves the page after that. */
export function useSaving(order: Order, { settle, openStored }: Tools) {
  const { orderGoodsApply } = useAppContext().service
  const { user } = useStore()
  const { showToast } = usePageView()
  const { markBelow } = useRefresh()
  const { submit: send } = useSubmit()
  const masked = useMasked()

  /** What a submission has left stored but not handed in. */
  let unsent: OrderHeader | undefined

  async function store() {
    await settle()
    const { data } = await orderGoodsApply.save<OrderHeader>(saveBody(order, user.info))
    return data
  }

  const isChanged = () =>
    order.removed.length || order.lines.some(({ $state }) => $state !== 'UNCHANGED')

  async function handIn() {
    const stored = unsent && !isChanged() ? unsent : await store()
    try {
      if (!Number(stored.orderNum)) throw new Failure('整单订货数量为0不允许提交')
      const keys = {}
      copyMappedFields(keys, stored, submittedFields)
      await orderGoodsApply.submit({ orderGoodsApplyList: [keys] })
    } catch (error) {
      // It goes on from what is stored, or the next save would make a second order.
      unsent = { ...order.header, ...stored }
      markBelow()
      await openStored(unsent)
      throw error
    }
  }

  /** Refuses an order that breaks a rule. */
  async function finish(task: () => Promise<unknown>, success: string) {
    const refusal = refusalOf(order)
    if (refusal) return showToast({ message: refusal, icon: 'cl-icon-close' })
    await send({
      send: () => masked(task),
      success,
      leaveAfter: 300,
      failureIcon: 'cl-icon-close',
    })
  }

  return {
    save: () => finish(store, '保存成功'),
    submit: () => finish(handIn, '提交成功'),
  }
}
