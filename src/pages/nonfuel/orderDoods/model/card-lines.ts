import { usePageView } from '@/context'
import type { QueryCondition } from '@/request'
import { useLabels } from '@/ui/patterns/labels'
import type { LoadPage } from '@/ui/patterns/pager'
import { linesOf, type Column } from '@/ui/patterns/record-lines'

export type CardField = Column

/** Which goods a line is about. */
export const goodsFields = [
  ['商品编码 : ', 'pluCode'],
  ['商品名称 : ', 'pluName'],
  ['商品条码 : ', 'barCode'],
] as const satisfies CardField[]

/** What the cards of a list say about their rows. */
export function useCardLines(fields: readonly CardField[], ...dictionaries: string[]) {
  const { fail } = usePageView()
  const codes = fields.flatMap(([, , reading]) => (typeof reading === 'string' ? reading : []))
  const labels = new Map(
    [...new Set([...codes, ...dictionaries])].map((code) => [code, useLabels(code)]),
  )

  return {
    entriesOf: (dictionary: string) => labels.get(dictionary)!.entries.value,

    linesOf: (row: object) => linesOf(row, fields),

    /** Holds a list back until its labels are there, or can't be had; it needs only `dictionaries`. */
    withLabels:
      <Row>(load: () => LoadPage<Row>) =>
      async () => {
        const fetched = [...labels].map(([code, { ready }]) =>
          dictionaries.includes(code) ? ready() : ready().catch(fail),
        )
        await Promise.all(fetched)
        return load()
      },
  }
}

/** Filters as the store's back ends take them: each field with its operator, the empty ones too. */
export const toConditions = (filters: object): QueryCondition[] =>
  Object.entries(filters).map(([field, value]) => ({ field, value }))
