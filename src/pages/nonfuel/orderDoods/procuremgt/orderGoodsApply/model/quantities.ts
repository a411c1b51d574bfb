import {
  fixNumber,
  toFixedUnitAry,
  totalFixedTwo,
  unitsOf,
} from '@/pages/nonfuel/orderDoods/model/number-util'
import type { OrderLine } from './order'

const decimalsOf = ({ unitAry }: OrderLine) => unitAry ?? 4

export function clearQuantities(line: OrderLine) {
  const none = toFixedUnitAry(0, decimalsOf(line))
  Object.assign(line, {
    isGift: '0',
    packetNum: 0,
    scatteredNum: none,
    orderNum: none,
    orderInTotal: 0,
    orderUnTotal: 0,
    orderOrdInTotal: 0,
    orderOrdUnTotal: 0,
    auditOrderInTotal: 0,
    auditOrderUnTotal: 0,
    auditOrderOrdInTotal: 0,
    auditOrderOrdUnTotal: 0,
  })
}

/** Works out how many pieces the packs of a line make, and what they sell for. */
export function countPieces(line: OrderLine) {
  const decimals = decimalsOf(line)
  line.packetNum ||= 0
  line.scatteredNum = line.scatteredNum ? fixNumber(line.scatteredNum, 0, '+', decimals) : 0
  line.orderNum = unitsOf(line.packetNum, line.packRate || 0, line.scatteredNum, decimals)
  line.salTotal = totalFixedTwo(fixNumber(line.salPrice ?? 0, line.orderNum, '*', 2))
  line.disNum = toFixedUnitAry(line.disNum, decimals)
  line.recNum = toFixedUnitAry(line.recNum, decimals)
  const { packetNum, scatteredNum, orderNum, salTotal } = line
  Object.assign(line, {
    auditPacketNum: packetNum,
    auditScatteredNum: scatteredNum,
    auditOrderNum: orderNum,
    auditSalTotal: salTotal,
  })
}
