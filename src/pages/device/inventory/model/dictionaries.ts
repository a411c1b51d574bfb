import { storage } from '@/platform/storage'
import { useCommonStore, type DictEntry } from '@/store'

const codes = ['PLEXO_DEVICE_SYZT', 'PLEXO_DEVICE_CFDD', 'PLEXO_DEVICE_JSZK', 'PLEXO_DEVICE_PYYY']

/** What can be chosen for an asset. The phone keeps it for a start without a network. */
export function useAssetDictionaries() {
  const { dict } = useCommonStore()
  for (const code of codes) {
    const key = `dictionary.${code}`
    const stored = storage.get<DictEntry[]>(key)
    if (stored) dict.data[code] ??= stored
    dict.refresh(code).then(
      (data) => storage.set(key, data[code]),
      () => {},
    )
  }
}
