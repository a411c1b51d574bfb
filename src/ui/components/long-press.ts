const holdTime = 350
const slack = 10

/**
 * Listeners, for `v-bind`, that report a finger or mouse button held still. The tap that lifting
 * it would cause is dropped.
 */
export function longPress(report: (event: PointerEvent) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let start = { x: 0, y: 0 }
  let held = false

  const stop = () => clearTimeout(timer)

  return {
    onPointerdown(event: PointerEvent) {
      start = event
      held = false
      timer = setTimeout(() => {
        held = true
        report(event)
      }, holdTime)
    },
    onPointermove({ x, y }: PointerEvent) {
      if (Math.hypot(x - start.x, y - start.y) > slack) stop()
    },
    onPointerup: stop,
    onPointerleave: stop,
    onPointercancel: stop,
    onClickCapture(event: MouseEvent) {
      if (held) event.stopPropagation()
      held = false
    },
  }
}
