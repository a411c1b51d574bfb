import { defineStore } from 'pinia'
import { computed, shallowReactive } from 'vue'
import { session } from '@/app/session'
import { TooLate } from '@/platform/errors'
import { service } from '@/service/at-start'

export interface DictEntry {
  label: string
  value: string
}

/** Ms until a missing dictionary is asked for again: twice as long after each failure, up to an hour. */
const shortest = 3000
const longest = 3_600_000

/** The back end's dictionaries, which give codes their labels. */
export const useDictStore = defineStore('dict', () => {
  const data = shallowReactive<Record<string, DictEntry[]>>({})
  /** Why those that were asked for aren't there. */
  const missing = shallowReactive(new Map<string, unknown>())
  const pauses: Record<string, number> = {}
  const timers: Record<string, ReturnType<typeof setTimeout>> = {}
  const loading: Record<string, Promise<typeof data>> = {}
  /** The session in which each one was asked for: labels may change from one to the next. */
  const asked: Record<string, string> = {}

  const isAsked = (code: string) => asked[code] === session.token

  async function load(code: string) {
    asked[code] = session.token
    missing.delete(code)
    try {
      const answer = await service.dict.info({ dictCode: code })
      data[code] = (answer.data ?? []).map((item) => ({ label: item.name, value: item.code }))
      return data
    } catch (error) {
      // The session that has taken over asks for itself.
      if (!data[code] && !(error instanceof TooLate)) {
        missing.set(code, error)
        askLater(code)
      }
      throw error
    }
  }

  function askLater(code: string) {
    pauses[code] = Math.min(2 * (pauses[code] ?? shortest / 2), longest)
    clearTimeout(timers[code])
    timers[code] = setTimeout(() => missing.has(code) && isAsked(code) && fetch(code), pauses[code])
  }

  /** Whoever asks while a dictionary is on its way to this session gets the same answer. */
  function refresh(code: string) {
    const key = `${session.token} ${code}`
    return (loading[key] ??= load(code).finally(() => delete loading[key]))
  }
  const fetch = (code: string) => void refresh(code).catch(() => {})

  return {
    data,
    missing,
    refresh,
    /** Asks for all that are missing: seldom is it one alone. */
    retry: () => [...missing.keys()].forEach(fetch),
    /** Follows a dictionary; empty until `refresh` has fetched it. */
    get: (code: string) => computed(() => data[code] ?? []),
    /** Reads a dictionary, and asks for it where this session hasn't yet. */
    entriesOf(code: string): DictEntry[] {
      if (session.token && !isAsked(code)) fetch(code)
      return data[code] ?? []
    },
  }
})
