let state = Date.now()

/** A multiple of 0.1 up to a tenth of n. */
export function seededRandom(n: number): number {
  state = (9301 * state + 49297) % 233280
  return Math.ceil((state / 233280) * n) / 10
}

export function createUuid(): string {
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16)
    return (place === 'x' ? digit : (digit & 3) | 8).toString(16)
  })
}
