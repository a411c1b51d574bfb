import { defineStore } from 'pinia'
import { computed, shallowReactive } from 'vue'
import { session } from '@/app/session'
import { service } from '@/service/at-start'

export interface DictEntry {
  label: string
  value: string
}

/** Ms until a refused dictionary is asked for again, and twice as long after each refusal. */
const pause = 3000

/** The back end's dictionaries, which give codes their labels. */
export const useDictStore = defineStore('dict', () => {
  const data = shallowReactive<Record<string, DictEntry[]>>({})
  /** Those that are missing though they were asked for. */
  const refused = shallowReactive(new Set<string>())
  /** Those of them whose labels are asked for once more, by whoever still draws them. */
  const due = shallowReactive(new Set<string>())
  const pauses: Record<string, number> = {}
  const loading: Record<string, Promise<typeof data>> = {}
  /** The session in which each one was asked for: labels may change from one to the next. */
  const asked: Record<string, string> = {}

  async function load(code: string) {
    asked[code] = session.token
    refused.delete(code)
    due.delete(code)
    try {
      const answer = await service.dict.info({ dictCode: code })
      data[code] = (answer.data ?? []).map((item) => ({ label: item.name, value: item.code }))
      return data
    } catch (error) {
      if (!data[code]) refused.add(code)
      pauses[code] = 2 * (pauses[code] ?? pause / 2)
      setTimeout(() => refused.has(code) && due.add(code), pauses[code])
      throw error
    }
  }

  /** Whoever asks while a dictionary is on its way gets the same answer. */
  const refresh = (code: string) =>
    (loading[code] ??= load(code).finally(() => delete loading[code]))

  return {
    data,
    refused,
    refresh,
    /** Follows a dictionary; empty until `refresh` has fetched it. */
    get: (code: string) => computed(() => data[code] ?? []),
    /** Reads a dictionary, and asks for it where this session hasn't yet. */
    entriesOf(code: string): DictEntry[] {
      const isDue = due.has(code) || asked[code] !== session.token
      if (session.token && isDue) refresh(code).catch(() => {})
      return data[code] ?? []
    },
  }
})
