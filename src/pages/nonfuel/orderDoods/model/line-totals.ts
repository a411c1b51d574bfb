/**
 * Totals that the back end works out for a line's quantity. Only the newest answer counts.
 */
export function useLineTotals<Line extends object>(ask: (line: Line) => Promise<Partial<Line>>) {
  const asked = new Map<Line, Promise<unknown>>()

  function update(line: Line): Promise<void> {
    const answer = ask(line)
    asked.set(line, answer)
    return answer.then((totals) => {
      if (asked.get(line) !== answer) return
      asked.delete(line)
      Object.assign(line, totals)
    })
  }

  return {
    /** A failure says nothing yet. */
    update: (line: Line) => void update(line).catch(() => {}),
    /** For a line that leaves the bill. */
    forget: (line: Line) => void asked.delete(line),
    /** Waits until the totals belong to the quantities. A line that gets none keeps those that it has. */
    settle: () =>
      Promise.allSettled([...asked].map(([line, answer]) => answer.catch(() => update(line)))),
  }
}
