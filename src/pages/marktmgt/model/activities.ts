/** What an activity does; each has rules of its own. */
export const activityType = { single: 1, coupons: 8, realTime: 9 } as const

export const activityTypes = [
  { value: String(activityType.coupons), title: '定时派券' },
  { value: String(activityType.single), title: '单品促销' },
]

export const activityStatuses: Record<string, { label: string; color: string }> = {
  1: { label: '待提交', color: '#457AE6' },
  2: { label: '待审核', color: 'warning' },
  3: { label: '待开始', color: 'success' },
  5: { label: '已驳回', color: 'error' },
  6: { label: '进行中', color: 'success' },
  7: { label: '已结束', color: 'success' },
  8: { label: '已中止', color: 'error' },
  26: { label: '已过期', color: 'error' },
}

export const businessKinds: Record<string, string> = { 1: '油', 2: '非油', 3: '混合' }
