import { Failure } from '@/platform/errors'
import { Refusal } from '@/request/errors'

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

  async function settleLine([line, answer]: [Line, Promise<unknown>]) {
    try {
      await answer.catch(() => update(line))
    } catch (error) {
      if (!(error instanceof Refusal)) throw new Failure('金额未能计算，请重试')
    }
  }

  return {
    /** A failure says nothing yet. */
    update: (line: Line) => void update(line).catch(() => {}),
    /** For a line that leaves the bill. */
    forget: (line: Line) => void asked.delete(line),
    /**
     * Waits until the totals belong to the quantities. A line whose totals are refused keeps those that
     * it has; without an answer this fails, and the lines aren't to be sent.
     */
    settle: () => Promise.all([...asked].map(settleLine)),
  }
}
