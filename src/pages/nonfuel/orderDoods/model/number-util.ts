import Big from 'big.js'
import { showToast } from '@/platform/dialogs'
import type { Figure } from '@/utils/format'

type Operator = '+' | '-' | '*' | '/' | '%'

/** A plain decimal, in the form that the back end takes: no exponent, no bare point, no minus zero. */
function isNumber(value: unknown): value is Figure {
  const text = String(value)
  return /^-?\d+(\.\d+)?$/.test(text) && !/^-[0.]+$/.test(text)
}

function parse(value: Figure): Big | undefined {
  try {
    return new Big(value)
  } catch {
    return undefined
  }
}

const operations: Record<Operator, (a: Big, b: Big) => Big> = {
  '+': (a, b) => a.plus(b),
  '-': (a, b) => a.minus(b),
  '*': (a, b) => a.times(b),
  '/': (a, b) => a.div(b),
  '%': (a, b) => a.mod(b),
}

/** Computes with exact decimals; without a number of decimals the result isn't rounded. */
export function fixNumber(a: Figure, b: Figure, operator: Operator, decimals?: Figure): string {
  const [left, right] = [parse(a), parse(b)]
  if (!left || !right) return 'NaN'
  if (operator === '/' && right.eq(0)) return String(left.toNumber() / 0)
  if (operator === '%' && right.eq(0)) return 'NaN'
  const result = operations[operator](left, right)
  return result.toFixed(decimals === undefined ? undefined : Number(decimals))
}

/** Written with so many decimals; nothing and nonsense count as 0. */
export const toFixedUnitAry = (value: unknown, decimals: Figure) =>
  new Big(isNumber(value) ? value : 0).toFixed(Number(decimals))

/** How prices and quantities are written. */
export const totalFixed = (value: unknown) => toFixedUnitAry(value, 4)

/** How amounts of money are written. */
export const totalFixedTwo = (value: unknown) => toFixedUnitAry(value, 2)

/**
 * Whether a quantity has no more decimals than its goods allow; tells the user otherwise. Some back
 * ends write whole quantities as "5.0000", which are still whole when a digit is typed before them.
 */
export function checkUnitAry(unitAry: Figure | null | undefined, value: unknown): boolean {
  const text = String(value).replace(/0+$/, '')
  const decimals = text.includes('.') ? text.length - text.indexOf('.') - 1 : 0
  const allowed = Number(unitAry || 0)
  if (decimals <= allowed) return true
  const title = allowed ? `该商品的小数精度为${allowed},请更改后录入` : '该商品不能录入小数'
  showToast({ title, duration: 3000, stopsTap: true })
  return false
}

/** The whole part as a number, or the text as it is where a number can't hold its digits. */
export function numberFixed(value: unknown): Figure {
  if (!isNumber(value)) return ''
  const whole = Math.trunc(Number(value))
  return Number.isSafeInteger(whole) ? whole : value
}

/** -1, 0 or 1; nothing when either is no number. */
export function comparedTo(a: Figure, b: Figure) {
  const [left, right] = [parse(a), parse(b)]
  return left && right && left.cmp(right)
}

/** How many units some packs and some loose ones make. */
export const unitsOf = (
  packs: Figure | undefined,
  packRate: Figure,
  loose: Figure | undefined,
  decimals: Figure = 4,
) => fixNumber(fixNumber(packs || 0, packRate, '*', 4), loose || 0, '+', decimals)

/** A plain decimal, not below 0 and of fewer than 15 characters. */
export function checkNumber(value: unknown) {
  const text = String(value)
  return /^\d+(\.\d+)?$/.test(text) && (text.length < 15 || Number(text) === 0)
}
