import { usePageView, useRefresh } from '@/context'
import { readBill, sharedLines } from '@/pages/nonfuel/orderDoods/model/shared-bill'
import { Failure } from '@/platform/errors'
import { service } from '@/service'
import { useStore } from '@/store'
import { useMasked } from '@/ui/patterns/masked'
import { useSubmit } from '@/ui/patterns/submit'
import { pick } from '@/utils/records'
import { loadOrdered } from './open-order'
import { isChanged, isOpen, orderFilters, packingOf, type Order, type OrderHeader } from './order'
import { refusalOf } from './order-rules'
import { saveBody } from './save-body'

interface Tools {
  /** Gives the amounts that are being worked out the time for it. */
  settle: () => Promise<unknown>
  /** Goes on from the order as it is stored. */
  reopen: (order: OrderHeader) => Promise<unknown>
}

/** Saves an order and hands it in, and leaves the page after that. */
export function useSaving(order: Order, { settle, reopen }: Tools) {
  const { orderGoodsApply } = service
  const { user } = useStore()
  const { fail } = usePageView()
  const { markBelow } = useRefresh()
  const { submit: send } = useSubmit()
  const masked = useMasked()

  const mergedLines = sharedLines(
    () => loadOrdered(order.header),
    'orderGoodsApplyPluId',
    packingOf,
  )

  /** What a submission has left stored but not handed in. */
  let unsent: OrderHeader | undefined

  /** Others may have saved the order since it was opened, and an older version is refused. */
  async function renew() {
    const { header } = order
    const bills = {
      page: orderGoodsApply.pageOrderGoodsApplyList,
      filters: (billNo: string) => orderFilters(billNo, header.billStatus),
      isOpen,
    }
    const [now, lines] = await Promise.all([readBill(header, bills), mergedLines(order)])
    const opened = pick(header, 'cityOrgCode', 'objectKey', '$state')
    Object.assign(order, { header: { ...now, ...opened }, lines })
  }

  async function store() {
    await settle()
    if (order.header.$state === 'MODIFIED') await renew()
    const { data } = await orderGoodsApply.save(saveBody(order, user.info))
    return data
  }

  async function handIn() {
    const stored = unsent && !isChanged(order) ? unsent : await store()
    // Nobody knows its number yet; saving it again would make a second order.
    if (!stored) return '订货申请已保存，请从列表打开后提交'
    try {
      if (!Number(stored.orderNum)) throw new Failure('整单订货数量为0不允许提交')
      const keys = pick(
        stored,
        'billNo',
        'createTime',
        'grpOrgCode',
        'orderGoodsApplyId',
        'orgCode',
        'provinceOrgCode',
        'shardingCode',
        'version',
      )
      await orderGoodsApply.submit({ orderGoodsApplyList: [keys] })
    } catch (error) {
      unsent = { ...order.header, ...stored }
      markBelow()
      await reopen(unsent)
      throw error
    }
    return '提交成功'
  }

  /** Refuses an order that breaks a rule. The task answers what the user is told. */
  async function finish(task: () => Promise<string>) {
    const refusal = refusalOf(order)
    if (refusal) return fail(refusal, 'cl-icon-close')
    await send({
      send: () => masked(task),
      success: (said) => said,
      leave: { after: 300 },
      failureIcon: 'cl-icon-close',
    })
  }

  return {
    save: () => finish(() => store().then(() => '保存成功')),
    submit: () => finish(handIn),
  }
}
