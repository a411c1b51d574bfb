const month = new Intl.DateTimeFormat('zh-CN-u-ca-chinese', { month: 'long' })
const day = new Intl.DateTimeFormat('zh-CN-u-ca-chinese', { day: 'numeric' })

const tens = ['初', '十', '廿', '三']
const round: Record<number, string> = { 10: '初十', 20: '二十', 30: '三十' }

/** A day's name in the lunar calendar; the first day of a month goes by the month's name. */
export function lunarDay(date: Date): string {
  const number = parseInt(day.format(date))
  if (number === 1) return month.format(date)
  return round[number] ?? tens[Math.floor(number / 10)]! + '一二三四五六七八九'[(number % 10) - 1]
}
