import { linesOf as recordLines, type Column } from '@/ui/patterns/record-lines'

export const yesOrNo = [
  { value: '0', label: '否' },
  { value: '1', label: '是' },
]

export const urgencies = [
  { value: '1', label: '一般' },
  { value: '2', label: '较急' },
  { value: '3', label: '特急' },
]

/** Device records say 0 where there is nothing. */
const plain = (value: unknown) => String(value || '')

export const textAt = (record: object, field: string) =>
  plain((record as Record<string, unknown>)[field])

export const linesOf = (record: object, columns: readonly Column[]) =>
  recordLines(record, columns, plain).map((line) => ({ ...line, label: `${line.label}：` }))

/** The columns as a card that is named by the first of them. */
export function titledCard(record: object, columns: readonly Column[]) {
  const [first, ...lines] = linesOf(record, columns)
  return { title: `${first!.label}${first!.value}`, lines }
}
