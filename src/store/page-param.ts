import { defineStore } from 'pinia'

/** Records that one page leaves for the page it opens; each stays until the next takes its place. */
const usePageParamStore = defineStore('pageparam', () => {
  const texts = new Map<string, string | undefined>()

  return {
    set: (key: string, value: unknown) => void texts.set(key, JSON.stringify(value)),
    /** A copy of its own for everybody who asks. */
    get<T>(key: string): T | null {
      return JSON.parse(texts.get(key) ?? 'null') as T | null
    },
    remove: (key: string) => void texts.delete(key),
    clear: () => texts.clear(),
  }
})

export const usePageParam = () => ({ pageParam: usePageParamStore() })
