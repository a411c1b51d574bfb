import { defineStore } from 'pinia'
import { computed, shallowReactive } from 'vue'
import { service } from '@/service'

export interface DictEntry {
  label: string
  value: string
}

/** The back end's dictionaries, which give codes their labels. */
export const useDictStore = defineStore('dict', () => {
  const data = shallowReactive<Record<string, DictEntry[]>>({})
  const loading: Record<string, Promise<typeof data>> = {}

  async function load(code: string) {
    const answer = await service.dict.info({ dictCode: code })
    data[code] = (answer.data ?? []).map((item) => ({ label: item.name, value: item.code }))
    return data
  }

  return {
    data,
    /** Follows a dictionary; empty until `refresh` has fetched it. */
    get: (code: string) => computed(() => data[code] ?? []),
    /** Whoever asks while a dictionary is on its way gets the same answer. */
    refresh: (code: string) => (loading[code] ??= load(code).finally(() => delete loading[code])),
  }
})
