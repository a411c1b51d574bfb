import { defineStore } from 'pinia'
import { computed, shallowReactive } from 'vue'
import { session } from '@/app/session'
import { service } from '@/service/at-start'

export interface DictEntry {
  label: string
  value: string
}

/** A dictionary that was refused isn't asked for again at once, however often it is read. */
const pause = 3000

/** The back end's dictionaries, which give codes their labels. */
export const useDictStore = defineStore('dict', () => {
  const data = shallowReactive<Record<string, DictEntry[]>>({})
  /** Those that are missing though they were asked for. */
  const refused = shallowReactive(new Set<string>())
  const loading: Record<string, Promise<typeof data>> = {}
  /** The session in which each one was asked for: labels may change from one to the next. */
  const asked: Record<string, string> = {}

  async function load(code: string) {
    asked[code] = session.token
    refused.delete(code)
    try {
      const answer = await service.dict.info({ dictCode: code })
      data[code] = (answer.data ?? []).map((item) => ({ label: item.name, value: item.code }))
      return data
    } catch (error) {
      if (!data[code]) refused.add(code)
      setTimeout(() => refused.has(code) && delete asked[code], pause)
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
    entriesOf(code: string): readonly DictEntry[] {
      if (session.token && asked[code] !== session.token) refresh(code).catch(() => {})
      return data[code] ?? []
    },
  }
})
