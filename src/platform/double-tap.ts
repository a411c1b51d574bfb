/** Two taps within so many ms belong together. */
export const doubleTapTime = 250

/** Tells of each tap whether it is a second one. Phones don't count them in the event's `detail`. */
export function watchDoubleTap() {
  let last = -Infinity
  return ({ timeStamp }: Event) => {
    const isSecond = timeStamp - last < doubleTapTime
    last = timeStamp
    return isSecond
  }
}
