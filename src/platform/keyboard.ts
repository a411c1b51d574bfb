/** Ends the typing. After a refusal, further keys would change what stands in place of the entry. */
export const closeKeyboard = () => (document.activeElement as HTMLElement | null)?.blur()

/**
 * Tells how high the phone's keyboard stands over the page for as long as the field has the focus.
 * Where it holds the keyboard, a tap elsewhere on the page doesn't take the focus away.
 */
export function watchKeyboard(
  field: HTMLElement,
  holds: () => boolean | undefined,
  resized: (height: number) => void,
): () => void {
  const screen = window.visualViewport
  const whole = window.innerHeight
  const measure = () => resized(Math.round(Math.max(0, whole - (screen?.height ?? whole))))
  const hold = (event: Event) => {
    if (holds() && event.target !== field) event.preventDefault()
  }
  screen?.addEventListener('resize', measure)
  document.addEventListener('mousedown', hold)

  function stop() {
    screen?.removeEventListener('resize', measure)
    document.removeEventListener('mousedown', hold)
    field.removeEventListener('blur', stop)
    resized(0)
  }
  field.addEventListener('blur', stop)
  return stop
}
