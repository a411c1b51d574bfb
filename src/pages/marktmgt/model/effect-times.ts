import type { Code, EffectTime } from '@/service/marktmgtapi/activityapi'
import { words } from '@/utils/format'

const weekdays = Array.from('一二三四五六日', (day) => `星期${day}`)
const monthDays = Array.from({ length: 31 }, (_, index) => `${index + 1}日`)

function named(codes: Code | undefined, names: string[]) {
  const chosen = String(codes).split(',')
  return names.filter((_, index) => chosen.includes(String(index + 1))).join(',')
}

/** How often, and on which days, with `end` after them. */
function cycle({ timeType, weeks, days }: EffectTime, end = '') {
  const cycles: Partial<Record<Code, string>> = {
    8: '单次：',
    1: '每日：',
    2: `每周：${named(weeks, weekdays)}${end}`,
    3: `每月：${named(days, monthDays)}${end}`,
  }
  return cycles[timeType] ?? ''
}

/** When something is handed out. */
export const dispatchText = (time: EffectTime) =>
  cycle(time) + (time.items ?? []).map(({ beginTime }) => beginTime || '审批后立即').join('')

/** From when to when something counts. */
export const periodText = (time: EffectTime) =>
  cycle(time, '；') +
  (time.items ?? []).map(({ beginTime, endTime }) => words`${beginTime}至${endTime}`).join('、')
