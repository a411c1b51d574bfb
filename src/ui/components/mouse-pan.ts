const slack = 5

/** Listeners, for `v-bind`, with which the mouse drags a row sideways as a finger does. */
export function mousePan() {
  let start = 0
  return {
    onPointerdown({ clientX, currentTarget }: PointerEvent) {
      start = clientX + (currentTarget as Element).scrollLeft
    },
    onPointermove({ pointerType, buttons, clientX, pointerId, currentTarget }: PointerEvent) {
      const row = currentTarget as Element
      if (pointerType !== 'mouse' || !buttons) return
      if (Math.abs(start - clientX - row.scrollLeft) < slack && !row.hasPointerCapture(pointerId))
        return
      // Holding the pointer also keeps what lies under it from being tapped.
      row.setPointerCapture(pointerId)
      row.scrollLeft = start - clientX
    },
  }
}
