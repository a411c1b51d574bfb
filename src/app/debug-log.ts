import { onUncaughtError } from '@/platform/errors'

/** How the app writes to its log. */
const levels = ['info', 'warn', 'error'] as const

export interface DebugEntry {
  /** "HH:mm:ss". */
  time: string
  type: (typeof levels)[number]
  objects: unknown[]
}

type Reader = (entry: DebugEntry) => void

const KEPT_ENTRIES = 300

const kept: DebugEntry[] = []
const readers = new Set<Reader>()

function record(type: DebugEntry['type'], objects: unknown[]): void {
  const entry = { time: new Date().toTimeString().slice(0, 8), type, objects }
  kept.push(entry)
  if (kept.length > KEPT_ENTRIES) kept.shift()
  for (const read of readers) read(entry)
}

/** From now on the debugger has the app's log, with its requests, and every uncaught error. */
export function startDebugLog(): void {
  const appLog: Pick<Console, (typeof levels)[number]> = console
  for (const type of levels) {
    const write = appLog[type]
    appLog[type] = (...objects) => {
      record(type, objects)
      write(...objects)
    }
  }
  onUncaughtError((error) => record('error', [error]))
}

/** Hands over what was recorded so far and what follows, until the answered function is called. */
export function readDebugLog(read: Reader): () => void {
  kept.forEach(read)
  readers.add(read)
  return () => void readers.delete(read)
}
