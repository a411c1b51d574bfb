import { Refusal, readFirst } from '@/request/errors'
import { mergeOwn } from '@/utils/merge-own'
import type { BillList } from './bill-list'
import { toConditions } from './card-lines'

interface Bills<Bill> extends Pick<BillList<Bill>, 'page' | 'filters'> {
  /** Whether a bill can still be changed like this one. */
  isOpen: (bill: Bill) => boolean
}

/**
 * For the editor of a stored bill on which others may work, too. Gives what reads its header again,
 * right before it is saved, and changes only that in it which was changed here:
 *
 *     const mergedHeader = sharedBill(stored, { page, filters, isOpen })
 *     const [bill, lines] = await Promise.all([mergedHeader(header.value), goods.merged()])
 *
 * A new bill stays as it is.
 */
export function sharedBill<Bill extends { billNo?: string }>(
  stored: Bill | undefined,
  { page, filters, isOpen }: Bills<Bill>,
) {
  const opened = { ...stored } as Bill

  return async (own: Bill): Promise<Bill> => {
    const { billNo } = opened
    if (!billNo) return own
    const condition = toConditions(filters(billNo, ''))
    const { data } = await readFirst(page({ pageNo: 1, pageSize: 100, condition }))
    const now = data?.rows?.find((row) => row.billNo === billNo)
    if (!now || !isOpen(now)) throw new Refusal('单据状态已更新')
    return mergeOwn(opened, own, now)
  }
}
