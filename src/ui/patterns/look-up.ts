import { shallowRef, watch } from 'vue'

/**
 * What belongs to a key, looked up anew whenever the key changes. There is nothing until it has come,
 * nor where it can't be had: for what a page can do without.
 */
export function useLookUp<Key, Value>(
  key: () => Key | undefined,
  find: (key: Key) => Promise<Value | undefined>,
) {
  const found = shallowRef<Value>()
  watch(
    key,
    async (wanted, _, onCleanup) => {
      let isNewest = true
      onCleanup(() => (isNewest = false))
      found.value = undefined
      if (!wanted) return
      const value = await find(wanted).catch(() => undefined)
      if (isNewest) found.value = value
    },
    { immediate: true },
  )
  return found
}
