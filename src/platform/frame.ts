/** When there is nothing else to do, or after so many ms. */
export const idle = (timeout?: number) =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout })
    else setTimeout(resolve, timeout ?? 200)
  })

/** Runs what the user needn't wait for: after the next picture, or soon where none is drawn. */
export function afterFrame(run: () => void) {
  if (document.hidden) setTimeout(run)
  else requestAnimationFrame(() => setTimeout(run))
}
