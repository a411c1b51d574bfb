/*
 * Builds the sample inbox for a role out of fixed notice texts. The role picks one list of
 * notices, which is repeated in order until there are 36 messages, one a day going back from
 * today. Dates and times are counted from the moment of the call, so the result ages with the
 * clock.
 */
import { daysAgo } from '../answers'
import type { Role } from './people'

export interface Message {
  id: string
  messageTitle: string
  messageContent: string
  messageType: number
  messageTag: string
  messageTagColour: string
  /** 1 urgent, 3 normal. */
  priority: number
  /** 1 unread, 2 read. */
  messageStatus: number
  createTime: string
}

/** Type, priority, title and paragraphs; "{day}" is the day before the message. */
type Notice = readonly [1 | 2 | 3, 1 | 3, string, ...string[]]

const toStations: Notice[] = [
  [1, 3, '日结审核提醒', '{day} 的营业日已完成日结，请站经理在今日 12:00 前完成审核。'],
  [
    2,
    1,
    '现金缴存超时预警',
    '{day} 有 1 笔现金封包超过 24 小时未缴存，金额 12,860.00 元。',
    '请尽快联系押运公司并补录缴存单。',
  ],
  [1, 3, '配送计划已下达', '今日 92# 车用汽油 18 吨、0# 车用柴油 12 吨，预计 14:30 到站。'],
  [3, 3, '设备巡检任务', '3 号加油机本月完好性检查尚未完成，请在本周内完成并上传照片。'],
  [1, 3, '非油商品到货通知', '便利店订货单已发货，共 26 个品种，请核对数量后收货。'],
  [2, 1, '液位异常提示', '2 号罐 {day} 夜间液位变化超出允许范围，请核实是否漏录卸油单。'],
  [1, 3, '价格调整通知', '根据最新调价窗口，汽油、柴油零售价将于 24:00 起调整，请提前更换价牌。'],
  [1, 3, '安全生产月活动', '请各站组织一次卸油应急演练，并在月底前上传演练记录。'],
]

const toDepots: Notice[] = [
  [1, 3, '罐车到库提醒', '今日有 3 辆罐车待发油，请提前发放铅封并安排车位。'],
  [2, 1, '盘点损溢超限预警', '{day} 92号汽油日盘点损耗超出限额，请填报大损耗原因。'],
  [1, 3, '入库通知单已下达', '彭州炼油厂铁路来油已发出，请在卸车后录入计量数据。'],
  [3, 3, '设备巡检任务', '3 号发油鹤管本月检查尚未完成，请在本周内完成并上传照片。'],
  [2, 1, '密度差异提醒', '{day} 有 1 座油罐的出库密度与上次相差较大，请确认原因。'],
]

const toDrivers: Notice[] = [
  [1, 3, '配送计划已下达', '今日的配送计划已更新，请按计划时间到库装油。'],
  [2, 1, '到站超时预警', '{day} 有 1 趟配送晚于计划时间到站，请在服务评价中说明原因。'],
  [3, 3, '罐车检查任务', '罐车静电接地带本月检查尚未完成，请在出车前完成。'],
  [1, 3, '安全行车提醒', '龙泉山隧道夜间封闭施工，请提前规划路线。'],
]

const notices: Partial<Record<Role, Notice[]>> = {
  keeper: toDepots,
  office: toDepots,
  driver: toDrivers,
}

/** Five weeks of messages, newest first; those of the last two days are unread. */
export function createMessages(role: Role): Message[] {
  // A role without a list of its own, such as clerk, manager or supervisor, gets the station
  // notices.
  const own = notices[role] ?? toStations
  return Array.from({ length: 36 }, (_, index) => {
    // The index wraps round the list: with the 8 station notices, message 10 shows notice 2. The
    // list must not be empty, or there is nothing to destructure.
    const [messageType, priority, messageTitle, ...paragraphs] = own[index % own.length]!
    // The message itself is dated index days ago, so the day before it is index + 1 days ago.
    const yesterday = daysAgo(index + 1).slice(0, 10)
    // A string pattern replaces the first match alone, so a paragraph can hold one "{day}" at
    // most.
    const content = paragraphs.map((text) => `<p>${text.replace('{day}', yesterday)}</p>`).join('')
    return {
      id: String(905100 - index),
      messageTitle,
      messageContent: content,
      messageType,
      messageTag: messageType === 3 ? '设备' : '',
      messageTagColour: messageType === 3 ? '#36B37E' : '',
      priority,
      messageStatus: index < 3 ? 1 : 2,
      createTime: daysAgo(
        index,
        index ? `${String(8 + (index % 9)).padStart(2, '0')}:30:00` : undefined,
      ),
    }
  })
}
