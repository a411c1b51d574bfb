/**
 * The browser tells the rest of a touch only to what the finger went down on. Should that be drawn
 * anew meanwhile, what lay around it hears the rest all the same.
 */
export function keepTouch(start: TouchEvent) {
  // A second finger on the same place is told together with the first.
  if (start.targetTouches.length > 1) return
  const [touched, ...around] = start.composedPath() as Node[]
  const lifted = new AbortController()

  function passOn({ type, touches, targetTouches, changedTouches }: TouchEvent) {
    if (type !== 'touchmove' && !targetTouches.length) lifted.abort()
    if (touched!.isConnected) return
    const same = new Event(type, { bubbles: true })
    Object.assign(same, { touches, targetTouches, changedTouches })
    around.find((node) => node.isConnected)!.dispatchEvent(same)
  }

  // Before anybody else hears it: they may take it off the page.
  const options = { capture: true, passive: true, signal: lifted.signal }
  for (const type of ['touchmove', 'touchend', 'touchcancel'])
    touched!.addEventListener(type, passOn as (event: Event) => void, options)
}
