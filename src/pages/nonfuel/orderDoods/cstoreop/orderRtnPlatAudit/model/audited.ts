import { defineBillLines } from '@/pages/nonfuel/orderDoods/model/bill-lines'
import { totalFixedTwo } from '@/pages/nonfuel/orderDoods/model/number-util'
import { service } from '@/service'
import type { AuditedLine } from '@/service/nonfuel/orderDoods/cstoreop/orderRtnPlatAudit'

export type { AuditedLine }

export const auditedLines = defineBillLines<AuditedLine>('auditedLines', {
  page: '/pages/nonfuel/orderDoods/cstoreop/orderRtnPlatAudit/returnAuditList',
})

/** What an approver can change of a line. Some back ends send the same number as a text. */
export const enteredOf = ({ auditPacketNum, auditScatteredNum, remark }: AuditedLine) => [
  Number(auditPacketNum),
  Number(auditScatteredNum),
  remark ?? '',
]

/** Why the audited quantities can't be kept, if so. */
export function excessOf(lines: readonly AuditedLine[]): string | undefined {
  const place = lines.findIndex(
    ({ auditOrderNum, rtnNum }) => Number(auditOrderNum) > Number(rtnNum),
  )
  if (place >= 0) return `商品明细第${place + 1}行：审核退货数量需小于等于申请的退货数量`
}

/** What the audited quantity of a line costs. */
export async function auditedTotals(line: AuditedLine): Promise<Partial<AuditedLine>> {
  const { purTaxesCode, purRtnInPrice, disTaxesCode, disRtnInPrice, disPrcRate } = line
  if (!purTaxesCode && !disTaxesCode) return {}

  const both = {
    purTaxesCode,
    purPrcPackRate: 1,
    purInPrice: purRtnInPrice,
    salTaxesCode: disTaxesCode,
    disPrcPackRate: 1,
    disInPrice: disRtnInPrice,
    accType: 1,
    disPriceType: '',
    disPrcRate,
  }
  const one = {
    taxesCode: purTaxesCode || disTaxesCode,
    totalType: '0',
    prcPackRate: 1,
    inPrice: purTaxesCode ? purRtnInPrice : disRtnInPrice,
  }
  const { data } = await service.orderRtnPlatAudit.getauditCalDrcTotal({
    totalNum: line.auditOrderNum,
    async: false,
    ...(purTaxesCode && disTaxesCode ? both : one),
  })
  const bought = {
    auditPurRtnInTotal: totalFixedTwo(data.purInTotal ?? data.inTotal),
    auditPurRtnExTotal: totalFixedTwo(data.purExTotal ?? data.exTotal),
  }
  const distributed = {
    auditDisRtnInTotal: totalFixedTwo(data.disInTotal ?? data.inTotal),
    auditDisRtnExTotal: totalFixedTwo(data.disExTotal ?? data.exTotal),
  }
  return { ...(purTaxesCode && bought), ...(disTaxesCode && distributed) }
}
