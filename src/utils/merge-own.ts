type Fields = Record<string, unknown>
type Keyed = string | number | Fields

/** By what an entry of a list is known; not at all where this answers nothing. */
export type IdOf = (entry: Record<string, unknown>) => unknown

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
/** Where there is nothing, records have null, an empty text, or no field at all; and ids of two types. */
const textOf = (value: unknown) =>
  JSON.stringify(value === '' ? null : (value ?? null), (_, item) =>
    typeof item === 'number' ? String(item) : item,
  )
const isEqual = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** An id, or the key of a picture or file. */
export const ownId: IdOf = ({ id, pic, url }) => id ?? pic ?? url
/** Lists can be merged whose entries are known by themselves, such as file keys, or by an id. */
const isKeyed = (value: unknown, idOf: IdOf): value is Keyed[] =>
  Array.isArray(value) &&
  value.every((item) => (isRecord(item) ? idOf(item) !== undefined : !Array.isArray(item)))

interface Rules {
  idOf?: IdOf
  /** Fields that are one decision: whoever changes one of them means them all. */
  together?: readonly string[]
}

/**
 * What a record is to hold when two people have worked on it: what it holds `now`, changed only
 * where one's `own` version differs from what that was made from, the first of `known`. Where both
 * have changed the same value, one's own counts.
 *
 * The others of `known` are one's own tries that got no answer. As much of them as has come through
 * is nobody else's work.
 */
export function mergeOwn<T>(known: T[], own: T, now: T, rules: Rules = {}): T {
  if (known.some((one) => isEqual(one, now))) return own
  if (known.every((one) => isEqual(one, own))) return now
  const versions: unknown[] = [own, now, ...known]
  if (versions.every(isRecord)) return mergeRecords(versions, rules) as T
  // Where there is no list yet, records may have nothing.
  const lists = versions.map((one) => one ?? [])
  const { idOf = ownId } = rules
  if (lists.every((list) => isKeyed(list, idOf))) return mergeLists(lists, idOf, rules) as T
  return isEqual(known[0], own) ? now : own
}

function mergeRecords([own, now, ...known]: Fields[], rules: Rules) {
  const { together = [] } = rules
  const decisionOf = (record: Fields) => together.map((name) => String(record[name] ?? '')).join()
  const [ours, theirs] = [decisionOf(own!), decisionOf(now!)]
  const decided = mergeOwn(known.map(decisionOf), ours, theirs) === ours ? own! : now!
  const merge = (name: string) => {
    if (together.includes(name) && name in decided) return decided[name]
    const before = known.map((one) => one[name])
    return mergeOwn(before, own![name], now![name], rules)
  }
  return Object.fromEntries(Object.keys({ ...now, ...own }).map((name) => [name, merge(name)]))
}

/** One's own entries in their order, without those that others took out; then what they added. */
function mergeLists([own, now, ...known]: Keyed[][], idOf: IdOf, rules: Rules) {
  const keyOf = (item: Keyed) => String(isRecord(item) ? idOf(item) : item)
  const byKey = (list: Keyed[]) => new Map(list.map((item) => [keyOf(item), item]))
  const [ours, theirs, before] = [byKey(own!), byKey(now!), known.map(byKey)]
  const kept = own!.flatMap((item) => {
    const key = keyOf(item)
    const versions = before.map((list) => list.get(key) ?? {})
    if (theirs.has(key)) return [mergeOwn(versions, item, theirs.get(key)!, rules)]
    return before.every((list) => list.has(key)) ? [] : [item]
  })
  const isAdded = (key: string) => ![ours, ...before].some((list) => list.has(key))
  return [...kept, ...now!.filter((item) => isAdded(keyOf(item)))]
}
