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

  return {
    data,
    /** Follows a dictionary; empty until `refresh` has fetched it. */
    get: (code: string) => computed(() => data[code] ?? []),
    async refresh(code: string) {
      const answer = await service.dict.info<{ name: string; code: string }[]>({ dictCode: code })
      data[code] = (answer.data ?? []).map((item) => ({ label: item.name, value: item.code }))
      return data
    },
  }
})
