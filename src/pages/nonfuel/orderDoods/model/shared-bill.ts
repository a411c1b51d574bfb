import { Refusal, readFirst } from '@/request/errors'
import { mergeOwn } from '@/utils/merge-own'
import { pick } from '@/utils/records'
import { auditFields, type BillRecord } from './bill'
import type { BillList } from './bill-list'
import { toConditions } from './card-lines'

interface Bills<Bill> extends Pick<BillList<Bill>, 'page' | 'filters'> {
  /** The field with its number, where that isn't `billNo`. */
  number?: keyof Bill
  /** Whether a bill can still be changed like this one. */
  isOpen: (bill: Bill) => boolean
}

/** A stored bill as it is now. Fails when it can't be changed any more. */
export async function readBill<Bill extends object>(
  bill: Bill,
  { page, filters, number = 'billNo' as keyof Bill, isOpen }: Bills<Bill>,
): Promise<Bill> {
  const condition = toConditions(filters(String(bill[number]), ''))
  const { data } = await readFirst(page({ pageNo: 1, pageSize: 100, condition }))
  const now = data?.rows?.find((row) => row[number] === bill[number])
  if (!now || !isOpen(now)) throw new Refusal('单据状态已更新')
  return now
}

/**
 * For the editor of a stored bill on which others may work, too. Gives what reads its header again,
 * right before it is saved, and changes only that in it which was changed here:
 *
 *     const mergedHeader = sharedBill(stored, { page, filters, isOpen })
 *     const [bill, lines] = await Promise.all([mergedHeader(header.value), goods.merged()])
 *
 * A new bill stays as it is.
 */
export function sharedBill<Bill extends object>(stored: Bill | undefined, bills: Bills<Bill>) {
  /** As it was opened, and what a failed save may have stored since. */
  const known = stored ? [{ ...stored }] : []
  return async (own: Bill) => {
    if (!known[0]) return own
    const merged = mergeOwn(known, own, await readBill(known[0], bills))
    known.push({ ...own })
    return merged
  }
}

/** What the back end gives a line, beside its id. */
const given = ['billNo', 'shardingCode', 'trackNo', 'version', ...auditFields]

/**
 * The same for the lines of a bill, where a save sends only those that were changed here. A new one may
 * be stored already: a colleague has added the same, or the answer to the last try was lost. It's
 * changed then, not added again; and removed, if it was taken out after that try.
 */
export function sharedLines<Line extends BillRecord>(
  /** Gets those that the back end has; a new bill has none. */
  load: false | undefined | (() => Promise<Line[]>),
  /** The field that only stored lines fill. */
  id: keyof Line,
  /** By what new ones are known; others may have it as a number or a text. */
  identityOf: (line: Line) => unknown,
) {
  const keyOf = (line: Line) => String(identityOf(line))
  /** New lines that a failed save may have stored. */
  const tried = new Set<string>()

  return async ({ lines, removed }: { lines: Line[]; removed: Line[] }): Promise<Line[]> => {
    const added = lines.filter((line) => !line[id]).map(keyOf)
    if (!load || !(tried.size || added.length)) return lines
    const ids = new Set([...lines, ...removed].map((line) => line[id]))
    const others = (await readFirst(load())).filter((line) => !ids.has(line[id]))
    removed.push(...others.filter((line) => tried.has(keyOf(line)) && !added.includes(keyOf(line))))
    added.forEach((key) => tried.add(key))
    const known = new Map(others.map((line) => [keyOf(line), line]))
    return lines.map((line) => {
      const twin = !line[id] && known.get(keyOf(line))
      if (!twin) return line
      return { ...line, ...pick(twin, id, ...(given as (keyof Line)[])), $state: 'MODIFIED' }
    })
  }
}
