import { ref, type Ref } from 'vue'

/** How far (px) a pointer moves before it is a swipe and no tap. */
const slack = 6

/** Closes the menu that is open; there is never more than one. */
let closeOpen = () => {}

/** A menu beside a card's face. A finger or the mouse pulls the face away to uncover it. */
export function useSwipeMenu(
  menu: Readonly<Ref<HTMLElement | null>>,
  isLeft: () => boolean,
  report: (state: 'open' | 'close') => void,
) {
  /** How far (px) the face is out of its place, and where it rests when nobody holds it. */
  const shift = ref(0)
  let rest = 0

  /** A list of cards makes only the menus of those that somebody touches. */
  const touched = ref(false)
  const swiping = ref(false)
  let swiped = false
  let start: { x: number; y: number } | undefined
  let width = 0

  function hold({ x, y }: PointerEvent) {
    start = { x, y }
    swiped = false
    touched.value = true
  }

  function move({ x, y, pointerId, currentTarget }: PointerEvent) {
    if (!start || !menu.value) return
    const distance = x - start.x
    if (!swiping.value) {
      const height = Math.abs(y - start.y)
      if (Math.max(Math.abs(distance), height) < slack) return
      if (height > Math.abs(distance)) return void (start = undefined)
      swiping.value = swiped = true
      width = menu.value.offsetWidth
      ;(currentTarget as Element).setPointerCapture(pointerId)
    }
    const [least, most] = isLeft() ? [0, width] : [-width, 0]
    shift.value = Math.min(most, Math.max(least, rest + distance))
  }

  function release() {
    start = undefined
    if (!swiping.value) return
    swiping.value = false
    const far = Math.abs(shift.value - rest) > Math.min(50, width / 2)
    if (far && !rest) {
      closeOpen()
      closeOpen = restore
    }
    if (far) rest = rest ? 0 : isLeft() ? width : -width
    shift.value = rest
    if (far) report(rest ? 'open' : 'close')
  }

  function restore() {
    start = undefined
    swiping.value = false
    shift.value = rest = 0
  }

  const listeners = {
    onPointerdown: hold,
    onPointermove: move,
    onPointerup: release,
    onPointercancel: release,
    onClickCapture: (event: MouseEvent) => swiped && event.stopPropagation(),
  }
  return { shift, touched, swiping, restore, listeners }
}
