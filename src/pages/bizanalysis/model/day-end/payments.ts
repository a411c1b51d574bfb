import { useLabels } from '@/ui/patterns/labels'
import { truncateDecimals } from '@/utils/format'
import { isSame } from '@/utils/records'

/** All that are not in the list below. */
const thirdParty = -1

/** Payment methods by their code, in the order of the day-end reports. */
const methods = [
  { code: 6, color: '#457AE6' },
  { code: 3, color: '#A0E380' },
  { code: 29, color: '#FFCF65' },
  { code: 2, color: '#FB8484' },
  { code: 1, color: '#75D1F6' },
  { code: 11, color: '#64DBA4' },
  { code: 5, color: '#F88A5C' },
  { code: thirdParty, color: '#F87DD7' },
]

export interface Payment {
  /** Empty for a third party. */
  method?: number | string
  amount?: number | string
}

/** What the reports count a payment's method as. */
export const countedAs = (method: Payment['method']) =>
  methods.find(({ code }) => code === Number(method))?.code ?? thirdParty

export function usePaymentMethods() {
  const { labelOf, ready } = useLabels('PAYMENT_METHOD_INDICATOR')
  const nameOf = (code: number) => (code === thirdParty ? '第三方支付' : labelOf(code))

  return {
    learnNames: ready,
    /** How much of the takings came in by each method. */
    partsOf: (payments: Payment[]) =>
      methods.map(({ code, color }) => {
        const payment = payments.find(({ method }) => (Number(method) || thirdParty) === code)
        return { name: nameOf(code), color, amount: payment?.amount ?? 0 }
      }),

    /** One line for each method and payment, the largest first. */
    linesOf(payments: Payment[]) {
      const paid = payments.map(({ method, amount = 0 }) => ({ code: countedAs(method), amount }))
      const unpaid = methods
        .filter(({ code }) => !paid.some((line) => isSame(line.code, code)))
        .map(({ code }) => ({ code, amount: 0 }))
      return [...paid, ...unpaid]
        .sort((a, b) => Number(b.amount) - Number(a.amount))
        .map(({ code, amount }) => ({
          name: nameOf(code),
          amount: truncateDecimals(amount) || '0.00',
        }))
    },
  }
}
