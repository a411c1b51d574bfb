import dayjs from 'dayjs'
import type { UserInfo } from '@/app/session'
import {
  copyAuditFieldsNumbered,
  toSend,
  touchedLines,
} from '@/pages/nonfuel/orderDoods/model/bill'
import type { Order, OrderHeader, OrderLine } from './order'

/** The body that saves an order: a new one whole, of a stored one the lines that have changed. */
export function saveBody({ header, lines, removed }: Order, user: UserInfo) {
  const isNew = header.$state === 'ADDED'
  const [sent] = toSend([header]) as [OrderHeader]
  if (isNew) fillAuditFields(sent, user)

  const changed = touchedLines(lines)
  for (const [place, line] of changed.entries()) {
    line.ordMaxOrdNum ||= 0
    if (isNew) copyAuditFieldsNumbered(line, sent, place + 1)
    else placeInOrder(line, sent, place)
  }
  return {
    orderGoodsApplyPlu: [...changed, ...toSend(removed, 'DELETED')],
    orderGoodsApply: [sent],
  }
}

function placeInOrder(line: OrderLine, { billNo, shardingCode }: OrderHeader, place: number) {
  Object.assign(line, { billNo, shardingCode })
  if (line.$state === 'MODIFIED') Object.assign(line, { serialNo: String(place) })
}

/** Says who makes an order, and when. */
function fillAuditFields(header: OrderHeader, { staffENo, realname }: UserInfo) {
  const now = dayjs().format('YYYY-MM-DD HH:mm:ss')
  Object.assign(header, {
    createById: staffENo,
    updateById: staffENo,
    updateBy: staffENo,
    createByName: realname,
    updateByName: realname,
    createTime: now,
    updateTime: now,
    rptDate: now,
    billStatus: '01',
    delFlag: '0',
    version: header.version || '0',
  })
}
