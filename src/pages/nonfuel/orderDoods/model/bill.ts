import type { BillKeys, BillRecord as SentRecord, RowState } from '@/request'
import { ownId, type IdOf } from '@/utils/merge-own'
import { pick } from '@/utils/records'

/** The header or a line of a store's bill. */
export interface BillRecord extends SentRecord {
  /** The values to which a refused entry falls back. They never travel. */
  _oldRow?: unknown
}

/** How the back end is told which bill to move on. */
export const keysOf = ({ billNo, version, shardingCode }: BillKeys): BillKeys => ({
  billNo,
  version,
  shardingCode,
})

/** What is said about the first of these fields that isn't filled in. A code may be 0. */
export const lackOfFields = <Bill extends object>(
  bill: Bill,
  required: readonly (readonly [field: keyof Bill, text: string])[],
) => required.find(([field]) => !bill[field] && bill[field] !== 0)?.[1]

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

/** Whether the user added or changed a line, in editors which mark each change. */
export const isTouched = ({ $state }: BillRecord) => $state === 'ADDED' || $state === 'MODIFIED'

export const touchedLines = <L extends BillRecord>(lines: readonly L[]) =>
  toSend(lines.filter(isTouched))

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

/** A line without an id is known by its goods and their packing. */
export const lineId: IdOf = ({ pluId, packetId, ...line }) =>
  ownId(line) ?? (pluId && [pluId, packetId].join())

/** So many packs of that kind are one decision. */
export const packFields = ['packetId', 'packName', 'packRate', 'packNum', 'packetNum']

/** How a bill is approved, by whom and when. */
export const approvalFields = [
  'approvalFlowId',
  'approveLevel',
  'approver',
  'approvalComments',
  'auditDate',
  'auditUserId',
  'auditUserCode',
  'auditUserName',
  'auditOrgId',
  'auditOrgCode',
  'auditOrgName',
] as const

/** Fields that a new record has to name for the back end, though there is nothing in them yet. */
export const emptyFields = (empty: null | '', ...fields: string[]): object =>
  Object.fromEntries(fields.map((field) => [field, empty]))

/** Gives a line who made and changed the bill, and when. */
export function copyAuditFields<Line extends object>(line: Line, header: object) {
  const given = header as Record<(typeof auditFields)[number], unknown>
  return Object.assign(line, pick(given, ...auditFields), { delFlag: '0' })
}

/** The same, with the line's place in the bill, from 1. */
export function copyAuditFieldsNumbered(line: object, header: object, place: number) {
  copyAuditFields(line, header)
  Object.assign(line, { serialNo: String(place) })
}
