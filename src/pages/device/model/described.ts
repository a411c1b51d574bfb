import { labelOf, type Options } from '@/ui/patterns/labels'

/** What a list, a card or a popup shows of a record. */
export type Column<Field extends string = string> = readonly [
  text: string,
  field: Field,
  options?: Options,
]

/** The columns that a record can have. */
export type ColumnsOf<Row> = readonly Column<keyof Row & string>[]

export const yesOrNo = [
  { value: '0', label: '否' },
  { value: '1', label: '是' },
]

export const urgencies = [
  { value: '1', label: '一般' },
  { value: '2', label: '较急' },
  { value: '3', label: '特急' },
]

export function textAt(record: object, field: string, options?: Options): string {
  const value = (record as Record<string, unknown>)[field]
  return options ? labelOf(options, value) : String(value || '')
}

/** The columns as the lines of a card. */
export const linesOf = (record: object, columns: readonly Column[]) =>
  columns.map(([text, field, options]) => ({
    label: `${text}：`,
    value: textAt(record, field, options),
  }))

/** The columns as a card that is named by the first of them. */
export function titledCard(record: object, columns: readonly Column[]) {
  const [first, ...lines] = linesOf(record, columns)
  return { title: first!.label + first!.value, lines }
}
