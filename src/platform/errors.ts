/** Something that went wrong and that the user is told in these words. */
export class Failure extends Error {
  static {
    // The log names it, whatever the build makes of the class's name.
    this.prototype.name = 'Failure'
  }

  get msg() {
    return this.message
  }
}

/** An answer for a session that is over. It changes nothing, and nobody is told. */
export class TooLate extends Failure {}

/** Nothing was asked for: the user has to choose something first, or has no right to know. */
export class NotAsked extends Failure {}

/** What the user reads about a failure. A fault of the program goes to the log, not to them. */
export function failureText(reason: unknown, otherwise = '操作失败，请稍后重试'): string {
  if (typeof reason === 'string') return reason
  if (!(reason instanceof Failure)) reportError(reason)
  else if (reason.message) return reason.message
  return otherwise
}

/** Hears of every error and rejected promise that nothing else has handled. */
export function onUncaughtError(call: (error: unknown) => void): void {
  window.addEventListener('error', ({ error, message }) => call(error ?? message))
  window.addEventListener('unhandledrejection', ({ reason }) => call(reason))
}
