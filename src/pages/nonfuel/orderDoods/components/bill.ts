import type { BillKeys, BillRecord as SentRecord, RowState } from '@/config/service'

/** The header or a line of a store's bill. */
export interface BillRecord extends SentRecord {
  /** The values to which a refused entry falls back. They never travel. */
  _oldRow?: unknown
}

/** The body that saves a bill: its header and its lines by table. */
export type BillSavePayload = Record<string, BillRecord[]>

/** How the back end is told which bill to move on. */
export const keysOf = ({ billNo, version, shardingCode }: BillKeys): BillKeys => ({
  billNo,
  version,
  shardingCode,
})

/** Copies of records as they travel, with a state for all of them if one is given. */
export const toSend = <R extends BillRecord>(records: readonly R[], $state?: RowState): R[] =>
  records.map((record) => {
    const copy = { ...record, ...($state && { $state }) }
    delete copy._oldRow
    return copy
  })

/**
 * The lines of a stored bill: those that the user removed, then all others. `id` names the field
 * that only stored lines fill.
 */
export const storedLines = <L extends BillRecord>(
  lines: readonly L[],
  removed: readonly L[],
  id: keyof L,
): L[] => [
  ...toSend(removed, 'DELETED'),
  ...lines.flatMap((line) => toSend([line], line[id] ? 'MODIFIED' : 'ADDED')),
]

/** The lines that the user added or changed, for editors which mark each change. */
export const touchedLines = <L extends BillRecord>(lines: readonly L[]) =>
  toSend(lines.filter(({ $state }) => $state === 'ADDED' || $state === 'MODIFIED'))

/** The body that deletes a whole bill. */
export const deletedBill = (
  header: object,
  headerTable: string,
  ...lineTables: string[]
): BillSavePayload => ({
  [headerTable]: toSend([header], 'DELETED'),
  ...Object.fromEntries(lineTables.map((table) => [table, []])),
})

/** Reads a list such as "packetId=pluPacketId,packName": a field's name, then the source's if it differs. */
function fieldPairs(mapping: string) {
  return mapping
    .split(/[ ,]+/)
    .filter(Boolean)
    .map((item) => {
      const [to, from = to] = item.split('=') as [string, string?]
      return [to, from] as const
    })
}

/** Copies fields by such a list. */
export function copyMappedFields(target: object, source: object, mapping: string) {
  for (const [to, from] of fieldPairs(mapping))
    Object.assign(target, { [to]: (source as Record<string, unknown>)[from] })
}

/** A record whose fields are listed by the value that stands for what the source leaves empty. */
export const newRecord = (
  fields: readonly (readonly [otherwise: unknown, mapping: string])[],
  source: object = {},
): Record<string, unknown> =>
  Object.fromEntries(
    fields.flatMap(([otherwise, mapping]) =>
      fieldPairs(mapping).map(([to, from]) => [
        to,
        (source as Record<string, unknown>)[from] || otherwise,
      ]),
    ),
  )

/** Who made a record and who changed it last, and when. */
export const auditFields = [
  'createTime',
  'createById',
  'createBy',
  'createByName',
  'updateTime',
  'updateById',
  'updateBy',
  'updateByName',
] as const

/** Fields that a new record has to name for the back end, though there is nothing in them yet. */
export const emptyFields = (empty: null | '', ...fields: string[]): object =>
  Object.fromEntries(fields.map((field) => [field, empty]))

/** Gives a line who made and changed the bill, and when. */
export function copyAuditFields(line: object, header: object) {
  copyMappedFields(line, header, auditFields.join())
  Object.assign(line, { delFlag: '0' })
}

/** The same, with the line's place in the bill, from 1. */
export function copyAuditFieldsNumbered(line: object, header: object, place: number) {
  copyAuditFields(line, header)
  Object.assign(line, { serialNo: String(place) })
}
