/** For each row, the place from 0 of the first other one that says the same. */
export function findTwins<Row>(rows: readonly Row[], keyOf: (row: Row) => string) {
  const firsts = new Map<string, number>()
  const twins: (number | undefined)[] = rows.map(() => undefined)
  for (const [place, row] of rows.entries()) {
    const first = firsts.get(keyOf(row))
    if (first === undefined) firsts.set(keyOf(row), place)
    else {
      twins[place] = first
      twins[first] ??= place
    }
  }
  return twins
}
