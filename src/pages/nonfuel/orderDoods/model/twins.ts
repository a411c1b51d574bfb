/** For each row, the place from 0 of the first other one that says the same, as a number or a text. */
export function findTwins<Row>(rows: readonly Row[], keyOf: (row: Row) => unknown) {
  const firsts = new Map<string, number>()
  const twins: (number | undefined)[] = rows.map(() => undefined)
  for (const [place, row] of rows.entries()) {
    const key = String(keyOf(row))
    const first = firsts.get(key)
    if (first === undefined) firsts.set(key, place)
    else {
      twins[place] = first
      twins[first] ??= place
    }
  }
  return twins
}
