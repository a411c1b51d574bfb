const distance = 50
const height = 10

/** Listeners, for `v-bind`, that report a level swipe once: 1 to the left, -1 to the right. */
export function sidewaysSwipe(report: (step: 1 | -1) => void) {
  let start: PointerEvent | undefined
  const stop = () => (start = undefined)

  return {
    onPointerdown: (event: PointerEvent) => (start = event),
    onPointermove(event: PointerEvent) {
      if (!start) return
      if (Math.abs(event.y - start.y) > height) return stop()
      const across = event.x - start.x
      if (Math.abs(across) <= distance) return
      stop()
      report(across < 0 ? 1 : -1)
    },
    onPointerup: stop,
    onPointercancel: stop,
  }
}
