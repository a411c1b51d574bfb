type Fields = Record<string, unknown>
type Keyed = string | number | Fields

/** By what an entry of a list is known; not at all where this answers nothing. */
export type IdOf = (entry: Record<string, unknown>) => unknown

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
/** Where there is nothing, records have null, an empty text, or no field at all. */
const textOf = (value: unknown) => JSON.stringify(value === '' ? null : (value ?? null))
const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** An id, or the key of a picture or file. */
export const ownId: IdOf = ({ id, pic, url }) => id ?? pic ?? url
/** Lists can be merged whose entries are known by themselves, such as file keys, or by an id. */
const isKeyed = (value: unknown, idOf: IdOf): value is Keyed[] =>
  Array.isArray(value) &&
  value.every((item) => (isRecord(item) ? idOf(item) !== undefined : !Array.isArray(item)))

/**
 * What a record is to hold when two people have worked on it: what it holds `now`, changed only
 * where one's `own` version differs from what it held `before`. Where both have changed the same
 * value, one's own counts.
 */
export function mergeOwn<T>(before: T, own: T, now: T, idOf = ownId): T {
  if (isSame(before, now)) return own
  if (isSame(before, own)) return now
  if (isRecord(before) && isRecord(own) && isRecord(now)) {
    const names = Object.keys({ ...now, ...own })
    return Object.fromEntries(
      names.map((name) => [name, mergeOwn(before[name], own[name], now[name], idOf)]),
    ) as T
  }
  if (isKeyed(before, idOf) && isKeyed(own, idOf) && isKeyed(now, idOf))
    return mergeLists(before, own, now, idOf) as T
  return own
}

/** One's own entries in their order, without those that others took out; then what they added. */
function mergeLists(before: Keyed[], own: Keyed[], now: Keyed[], idOf: IdOf) {
  const keyOf = (item: Keyed) => String(isRecord(item) ? idOf(item) : item)
  const [old, ours, theirs] = [before, own, now].map(
    (list) => new Map(list.map((item) => [keyOf(item), item])),
  ) as [Map<string, Keyed>, Map<string, Keyed>, Map<string, Keyed>]
  const kept = own.flatMap((item) => {
    const key = keyOf(item)
    if (theirs.has(key)) return [mergeOwn(old.get(key) ?? {}, item, theirs.get(key)!, idOf)]
    return old.has(key) ? [] : [item]
  })
  const added = now.filter((item) => !old.has(keyOf(item)) && !ours.has(keyOf(item)))
  return [...kept, ...added]
}
