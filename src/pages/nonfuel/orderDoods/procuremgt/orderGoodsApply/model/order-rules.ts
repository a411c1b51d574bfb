import { fixNumber } from '@/pages/nonfuel/orderDoods/model/number-util'
import { findTwins } from '@/pages/nonfuel/orderDoods/model/twins'
import { isCollective, packingOf, type Order, type OrderLine } from './order'

/** How much of some goods an agreement lets a store order. */
interface Limits {
  moq: OrderLine['moq']
  rule: OrderLine['moqRule']
  most: OrderLine['ordMaxOrdNum']
}

/** Why an order can't be saved as it is, if so. */
export function refusalOf(order: Order): string | undefined {
  if (!order.header.orgCode) return '请先选择网点'
  if (!order.lines.length) return '请先选择商品'
  const twins = findTwins(order.lines, packingOf)
  for (const [place, line] of order.lines.entries()) {
    const refusal = refusalOfLine(line, order, twins[place])
    if (refusal) return `第${place + 1}行${refusal}`
  }
}

function refusalOfLine(line: OrderLine, order: Order, twin?: number): string | undefined {
  if (!line.pluCode) return '，请选择商品'
  const goods = `商品${line.pluCode}`

  const missing = missingAgreement(line, isCollective(line, order))
  if (missing) {
    const kind = missing.startsWith('集采') ? '集采' : ''
    return `，${kind}${goods}找不到${missing}，请确认该商品是否存在有效的${missing}`
  }

  const refused =
    (order.collective &&
      refusedQuantity(line, {
        moq: line.collProcureMoq,
        rule: line.collProcureMoqRule,
        most: line.collProcureMaxOrdNum,
      })) ||
    refusedQuantity(line, { moq: line.moq, rule: line.moqRule, most: line.ordMaxOrdNum })
  if (refused) return `，${goods}${refused}`

  if (twin !== undefined)
    return `与第${twin + 1}行录入商品重复，请重新录入  重复数据：商品编码：${line.pluCode}`
  if (line.warningStatus === false && !line.remark) return '，预警状态为红色,请填写备注'
}

function missingAgreement(line: OrderLine, collective: boolean): string | undefined {
  const { purType, cntCode, ordCntCode, collProcureCntId } = line
  if (purType === 'C' && !cntCode) return '采购协议'
  if (collective && !cntCode) return '集采配送协议'
  if (!ordCntCode) return '配送协议'
  if (!cntCode) return '采购协议'
  if (collective && !collProcureCntId) return '集采采购协议'
}

function refusedQuantity(line: OrderLine, { moq, rule, most }: Limits): string | undefined {
  const { orderNum, packName, packRate, prcPackRate, remark } = line
  const ordered = Number(orderNum)
  const least = Number(moq)
  const limit = Number(most)
  if (Number(rule) === 1 && ordered < least) return `订货数量小于最小起订量${moq}${packName}`
  if (Number(rule) === 2 && least && Number(fixNumber(ordered, least, '%')))
    return `订货数量不为最小起订量${moq}的正整数倍`
  if (limit && ordered > limit && !remark)
    return `订货数量已超出最大订货数量${most}，需维护订货原因`
  if (!limit && ordered > 99999) return '订货数量已超出最大订货数量99999'
  if (!Number(packRate)) return '包装系数为空或者0，请重新选择包装'
  if (!Number(prcPackRate)) return '计价包装系数为空或者0，请检查采购协议'
}
