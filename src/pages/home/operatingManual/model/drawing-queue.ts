interface Drawing {
  draw: () => Promise<void>
  /** Waits until nothing else does. */
  isFine?: boolean
}

/**
 * Draws one page at a time, that which was asked for last first: whoever flings past a hundred pages
 * sees the one where they stop. Answers how to ask for a drawing, and that how to give it up.
 */
export function drawingQueue() {
  const waiting = new Set<Drawing>()
  let busy = false

  function takeNext() {
    const newest = [...waiting].reverse()
    const next = newest.find(({ isFine }) => !isFine) ?? newest[0]
    if (next) waiting.delete(next)
    return next
  }

  async function run() {
    if (busy) return
    busy = true
    for (let next = takeNext(); next; next = takeNext()) await next.draw().catch(reportError)
    busy = false
  }

  return (drawing: Drawing) => {
    waiting.add(drawing)
    void run()
    return () => void waiting.delete(drawing)
  }
}

export type DrawingQueue = ReturnType<typeof drawingQueue>
