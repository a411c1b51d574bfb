import { readonly, ref } from 'vue'
import { router } from './router'
import { onUncaughtError } from '@/platform/errors'
import { emit, listen } from '@/platform/events'

/** How the app writes to its log. */
const levels = ['info', 'warn', 'error'] as const

export interface DebugEntry {
  /** "HH:mm:ss". */
  time: string
  type: 'log' | (typeof levels)[number]
  objects: unknown[]
}

type Reader = (entry: DebugEntry) => void

const KEPT_ENTRIES = 300

let started = false
let windowOpen = false
const kept: DebugEntry[] = []
const readers = new Set<Reader>()

function record(type: DebugEntry['type'], objects: unknown[]): void {
  const entry = { time: new Date().toTimeString().slice(0, 8), type, objects }
  kept.push(entry)
  if (kept.length > KEPT_ENTRIES) kept.shift()
  for (const read of readers) read(entry)
}

/** From now on the debugger has the app's log, with its requests, and every uncaught error. */
export function startDebugger(): void {
  started = true
  const appLog: Pick<Console, (typeof levels)[number]> = console
  for (const type of levels) {
    const write = appLog[type]
    appLog[type] = (...objects) => {
      record(type, objects)
      write(...objects)
    }
  }
  onUncaughtError((error) => record('error', [error]))
  listen('debugger-view-opened', () => (windowOpen = true))
  listen('debugger-view-closed', () => (windowOpen = false))
  listen('showDebugger', () => router.push({ path: '/pages/debug/console' }))
}

/** Hands over what was recorded so far and what follows, until the answered function is called. */
export function readDebugLog(read: Reader): () => void {
  kept.forEach(read)
  readers.add(read)
  return () => void readers.delete(read)
}

/** Writes to the debugger alone. */
export function debugLog(...values: unknown[]): void {
  if (started) record('log', values)
}

let taps = 1
const shown = ref(false)

/** The hidden way to the debugger: a button above every page. */
export const debugConsole = {
  shown: readonly(shown),

  /** Shows the button at the tenth tap, and takes it away after as many again. */
  openDebugge(): void {
    if (shown.value) {
      if (taps <= 1) debugConsole.hideConsole()
      taps--
    } else {
      if (taps === 10) debugConsole.showConsole()
      taps++
    }
  },

  showConsole: () => void (shown.value = true),
  hideConsole: () => void (shown.value = false),
  openWindow: () => void (windowOpen || emit('showDebugger')),
}
