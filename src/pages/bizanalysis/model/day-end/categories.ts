import Big from 'big.js'
import type { CategoryPayment } from '@/service/bizanalysisapi/unOilStack'
import { countedAs } from './payments'

/** Colours of the kinds of shop goods, by their place. */
const categoryColours = [
  '#FF820F',
  '#28C079',
  '#34BBF0',
  '#FA7395',
  '#457AE6',
  '#73D13D',
  '#FAAD14',
  '#FF4D4F',
  '#69B1FF',
  '#9553FF',
  '#1ADB81',
  '#D75BFF',
]

export const colourAt = (place: number) => categoryColours[place % categoryColours.length]!

/** How each kind of goods was paid, the one that sold best first. */
export function paymentsByCategory(rows: CategoryPayment[]) {
  const categories = new Map<string, Map<number, Big>>()
  for (const { productSecondLvName: name, payMethod, receivedAmount } of rows) {
    const sums = categories.get(name) ?? new Map<number, Big>()
    const method = countedAs(payMethod)
    sums.set(method, (sums.get(method) ?? new Big(0)).plus(receivedAmount || 0))
    categories.set(name, sums)
  }
  return [...categories]
    .map(([name, sums]) => ({
      name,
      sum: [...sums.values()].reduce((total, amount) => total.plus(amount), new Big(0)),
      payments: [...sums].map(([method, amount]) => ({ method, amount: amount.toFixed() })),
    }))
    .sort((a, b) => b.sum.cmp(a.sum))
    .map((category, place) => ({ ...category, color: colourAt(place) }))
}
