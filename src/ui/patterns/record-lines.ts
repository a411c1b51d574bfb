import { labelOf, type Options } from './labels'
import type { RowLine } from './row-card.vue'

/**
 * A line about a record: its label, the record's field and, where the value isn't shown as it is,
 * what names its code or the function that writes it; last, the colour that a value has.
 */
export type Column<Field extends string = string> = readonly [
  label: string,
  field: Field,
  reading?: Options | ((value: unknown) => string),
  colorOf?: (value: unknown) => string,
]

/** The columns that a record can have. */
export type ColumnsOf<Row> = readonly Column<keyof Row & string>[]

/** A record as the lines of a card; `plain` writes the values that need no reading. */
export const linesOf = (
  record: object,
  columns: readonly Column[],
  plain = (value: unknown) => String(value ?? ''),
): RowLine[] =>
  columns.map(([label, field, reading, colorOf]) => {
    const value = (record as Record<string, unknown>)[field]
    const read = typeof reading === 'function' ? reading : plain
    const text = reading && typeof reading !== 'function' ? labelOf(reading, value) : read(value)
    return { label, value: text, color: colorOf?.(value) }
  })
