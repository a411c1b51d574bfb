import dayjs from 'dayjs'

/** A number or its text, as the back end or a field has it. */
export type Figure = number | string

/** Digits and signs of Chinese keyboards as plain ones, without the blanks and commas of a copied figure. */
export const plainFigure = (typed: string) =>
  typed.normalize('NFKC').replace(/。/g, '.').replace(/[−–—]/g, '-').replace(/[\s,]/g, '')

/** The digits of a phone number or code, however it was written. */
export const plainDigits = (typed: string) => plainFigure(typed).replace(/\D/g, '')

/** A figure without the zeros that stand in front of its digits. */
export const withoutLeadingZeros = (figure: Figure) => String(figure).replace(/^0+(?=\d)/, '')

/** An amount with exactly so many decimals. */
export function formatAmount(value: Figure | null | undefined, digits = 2): string {
  return Number.parseFloat(String(value ?? '') || '0').toFixed(digits)
}

/** One decimal; nothing and nonsense are the number 0. */
export function formatOneDecimal(value: Figure | null | undefined): string | 0 {
  const figure = Number(value)
  return figure ? figure.toFixed(1) : 0
}

/** Cuts or fills the decimals, without rounding. */
export function truncateDecimals(value: Figure | null | undefined, digits = 2): string | 0 {
  if (!value || value === '0') return 0
  const [whole, decimals = ''] = String(value).split('.')
  return `${whole}.${decimals.slice(0, digits).padEnd(digits, '0')}`
}

/** A template text in which absent values leave nothing: words`${tankId}罐`. */
export const words = (texts: TemplateStringsArray, ...values: unknown[]) =>
  String.raw({ raw: texts }, ...values.map((value) => value ?? ''))

let segmenter: Intl.Segmenter | undefined

/**
 * A caption with invisible spaces between its words, where it may break. The first one takes a slow
 * phone as long as a page.
 */
export function wordBreaks(caption: string): string {
  // Older phones lack it.
  if (!Intl.Segmenter) return caption
  segmenter ??= new Intl.Segmenter('zh', { granularity: 'word' })
  const parts = Array.from(segmenter.segment(caption), ({ segment: part }) =>
    part.length > 1 ? `|${part}|` : part,
  )
  return (
    parts
      .join('')
      // A character that stands alone belongs to the word beside it, and a row of them goes in pairs.
      .replace(/^(.)\|/, '$1')
      .replace(/\|(.)(?=\||$)/g, '$1')
      .replace(/[一-龥]{2}(?=[一-龥]{2})/g, '$&|')
      .replace(/\|+/g, '\u200b')
  )
}

/** Drops the zeros that end the decimals. */
export function trimZeros(value: unknown): string {
  if (!value || (typeof value !== 'number' && typeof value !== 'string')) return ''
  const text = String(value)
  return text.includes('.') ? text.replace(/\.?0*$/, '') : text
}

/** An id as the number that the back end wants; as it is where a number can't hold its digits. */
export function asNumber(id: number | string): number | string {
  return String(Number(id)) === String(id) ? Number(id) : id
}

/** A day; nothing for no date. */
export function formatDate(date: dayjs.ConfigType): string {
  return date ? dayjs(date).format('YYYY-MM-DD') : ''
}

/** Day, hour and minute; nothing for no time. */
export function formatMinute(time?: string | null): string {
  return time ? dayjs(time).format('YYYY-MM-DD HH:mm') : ''
}

/** Numbers count in rpx. */
export type Size = number | string
/** One size, or several as a shorthand such as a padding. */
export type Sizes = Size | readonly Size[]

/** Sizes as style text. */
export function parseRpx(size: Sizes): string
export function parseRpx(size?: Sizes): string | undefined
export function parseRpx(size?: Sizes): string | undefined {
  if (typeof size === 'object') return size.map((item) => parseRpx(item)).join(' ')
  return typeof size === 'number' ? `${size}rpx` : size
}
