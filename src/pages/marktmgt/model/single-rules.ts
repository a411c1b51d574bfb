import type { Activity, Code } from '@/service/marktmgtapi/activityapi'
import { words } from '@/utils/format'

type Labels = Partial<Record<Code, string>>

const channels: Labels = {
  999: '全部渠道',
  2: 'Brisvale',
  4: '微信-Brisvale-小程序',
  5: '支付宝-Brisvale-小程序',
  11: '业务管理门户',
  15: '室内零售销售终端',
  16: '自助终端',
  17: '智能加油机',
  18: '防爆手持终端',
  21: '防爆手持渠道-并行',
  25: '加油机',
  201: '高德App渠道',
  206: '平安好车主App',
  27: 'Brisvale-Tamaro商城',
  207: '支付宝-数字加油',
}

const orderTypes: Labels = {
  11: '预约加油',
  12: '加油卡预授权加油',
  13: '线上后支付加油',
  14: '销售',
  15: '原始交易补录',
  23: 'O2O订单-自提',
  26: '异业订单',
  32: '参股站销售',
  36: 'O2O订单-配送',
  37: '机器人预约加油',
}

const limitPeriods: Labels = { 1: '每日', 2: '每周', 3: '每月', 99: '整个活动期间' }
const priceModes = { 10: '零售价', 20: '自助价' }

/** The labels of the codes that have one. */
const labelled = (codes: Code[] | undefined | null, labels: Labels, between: string) =>
  codes
    ?.map((code) => labels[code])
    .filter(Boolean)
    .join(between) ?? ''

export const channelText = (list?: { channelType: Code }[]) =>
  labelled(
    list?.map(({ channelType }) => channelType),
    channels,
    ',',
  )

export function orderTypeText({ activityOrderTypeRDto: rule }: Activity) {
  if (!rule) return '--'
  const contain = Number(rule.orderSubTypeContain) ? '不包含' : '包含'
  const all = Number(rule.allType) === 1 ? '全部' : ''
  return contain + all + labelled(rule.orderSubTypeList, orderTypes, '、')
}

export function participationText({ activityMemberLimitRelDtoList: limits }: Activity) {
  if (!limits?.length) return '--'
  return limits
    .map(({ limitType, limitValue }) => words`${limitPeriods[limitType]} ${limitValue} 次；`)
    .join('')
}

/** The nozzles' modes are named by a text in which their codes occur. */
export const priceModeText = (gunMode: Code) =>
  Object.entries(priceModes)
    .filter(([code]) => String(gunMode).includes(code))
    .map(([, mode]) => mode)
    .join('、')
