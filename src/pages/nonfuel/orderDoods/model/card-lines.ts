import type { QueryCondition } from '@/request'
import { useLabels } from '@/ui/patterns/labels'
import type { LoadPage } from '@/ui/patterns/pager'
import type { RowLine } from '@/ui/patterns/row-card.vue'

/**
 * A line of a card: its label, the row's field and, where the value isn't shown as it is, the
 * dictionary that names it or the function that writes it; last, the colour that a value has.
 */
export type CardField = readonly [
  label: string,
  field: string,
  reading?: string | ((value: unknown) => string),
  colorOf?: (value: unknown) => string,
]

/** Which goods a line is about. */
export const goodsFields = [
  ['商品编码 : ', 'pluCode'],
  ['商品名称 : ', 'pluName'],
  ['商品条码 : ', 'barCode'],
] as const satisfies CardField[]

/** What the cards of a list say about their rows. */
export function useCardLines(fields: readonly CardField[], ...dictionaries: string[]) {
  const codes = fields.flatMap(([, , reading]) => (typeof reading === 'string' ? reading : []))
  const labels = new Map(
    [...new Set([...codes, ...dictionaries])].map((code) => [code, useLabels(code)]),
  )

  function read(value: unknown, reading: CardField[2]): string {
    if (typeof reading === 'string') return labels.get(reading)!.labelOf(value)
    return reading ? reading(value) : String(value ?? '')
  }

  return {
    entriesOf: (dictionary: string) => labels.get(dictionary)!.entries.value,

    linesOf: (row: object): RowLine[] =>
      fields.map(([label, field, reading, colorOf]) => {
        const value = (row as Record<string, unknown>)[field]
        return { label, value: read(value, reading), color: colorOf?.(value) }
      }),

    /** Holds a list back until its labels are there. */
    withLabels:
      <Row>(load: () => LoadPage<Row>) =>
      async () => {
        await Promise.all([...labels.values()].map(({ ready }) => ready()))
        return load()
      },
  }
}

/** Filters as the store's back ends take them: each field with its operator, the empty ones too. */
export const toConditions = (filters: object): QueryCondition[] =>
  Object.entries(filters).map(([field, value]) => ({ field, value }))
