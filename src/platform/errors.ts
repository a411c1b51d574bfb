/** Hears of every error and rejected promise that nothing else has handled. */
export function onUncaughtError(call: (error: unknown) => void): void {
  window.addEventListener('error', ({ error, message }) => call(error ?? message))
  window.addEventListener('unhandledrejection', ({ reason }) => call(reason))
}
