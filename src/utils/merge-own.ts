type Fields = Record<string, unknown>
type Keyed = string | number | Fields

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
/** Where there is nothing, records have null, an empty text, or no field at all. */
const textOf = (value: unknown) => JSON.stringify(value === '' ? null : (value ?? null))
const isSame = (one: unknown, other: unknown) => textOf(one) === textOf(other)

/** By what an entry is known: a device or its accessory, an id, a picture or file, goods in a packing. */
const idOf = ({ equipmentCode, accessoryCode, id, pic, url, pluId, packetId }: Fields) =>
  equipmentCode
    ? [equipmentCode, accessoryCode].join()
    : (id ?? pic ?? url ?? (pluId && [pluId, packetId].join()))
/** Lists can be merged whose entries are known by themselves, such as file keys, or by an id. */
const isKeyed = (value: unknown): value is Keyed[] =>
  Array.isArray(value) &&
  value.every((item) => (isRecord(item) ? idOf(item) !== undefined : !Array.isArray(item)))
const keyOf = (item: Keyed) => String(isRecord(item) ? idOf(item) : item)

/**
 * What a record is to hold when two people have worked on it: what it holds `now`, changed only
 * where one's `own` version differs from what it held `before`. Where both have changed the same
 * value, one's own counts.
 */
export function mergeOwn<T>(before: T, own: T, now: T): T {
  if (isSame(before, now)) return own
  if (isSame(before, own)) return now
  if (isRecord(before) && isRecord(own) && isRecord(now)) {
    const names = Object.keys({ ...now, ...own })
    return Object.fromEntries(
      names.map((name) => [name, mergeOwn(before[name], own[name], now[name])]),
    ) as T
  }
  if (isKeyed(before) && isKeyed(own) && isKeyed(now)) return mergeLists(before, own, now) as T
  return own
}

/** One's own entries in their order, without those that others took out; then what they added. */
function mergeLists(before: Keyed[], own: Keyed[], now: Keyed[]) {
  const [old, ours, theirs] = [before, own, now].map(
    (list) => new Map(list.map((item) => [keyOf(item), item])),
  ) as [Map<string, Keyed>, Map<string, Keyed>, Map<string, Keyed>]
  const kept = own.flatMap((item) => {
    const key = keyOf(item)
    if (theirs.has(key)) return [mergeOwn(old.get(key) ?? {}, item, theirs.get(key)!)]
    return old.has(key) ? [] : [item]
  })
  const added = now.filter((item) => !old.has(keyOf(item)) && !ours.has(keyOf(item)))
  return [...kept, ...added]
}
