type Fields = Record<string, unknown>

function isRecord(value: unknown): value is Fields {
  return Object.prototype.toString.call(value) === '[object Object]'
}

/** Copies records and lists all the way down; anything else, a date too, is shared. */
export function deepClone<T>(value: T): T {
  if (Array.isArray(value)) return value.map(deepClone) as T
  if (!isRecord(value)) return value
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, deepClone(item)])) as T
}

/** Compares records by a figure, the largest first unless told otherwise. */
export function sortByField(field: string, ascending = false) {
  return (a: object, b: object): number => {
    const difference = Number((a as Fields)[field]) - Number((b as Fields)[field])
    return ascending ? difference : -difference
  }
}

/** A look-up from key to label. */
export function toLabelMap(
  list: readonly object[] | null | undefined,
  keyField = 'value',
  labelField = 'label',
): Record<string, string> {
  const entries = (list ?? []) as Record<string, string>[]
  return Object.fromEntries(entries.map((entry) => [entry[keyField], entry[labelField]]))
}

/** These fields of a record. */
export const pick = <Row extends object, Field extends keyof Row>(row: Row, ...fields: Field[]) =>
  Object.fromEntries(fields.map((field) => [field, row[field]])) as Pick<Row, Field>

/** Ids and codes come as numbers from one endpoint, and as texts from another. */
export const isSame = (one: unknown, other: unknown) => String(one) === String(other)
