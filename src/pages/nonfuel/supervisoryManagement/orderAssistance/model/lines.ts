import { computed, ref, watch } from 'vue'
import { unsentKey } from '@/app/session'
import { onShow } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { OrderLine } from '@/service/dryopapi/supervisoryManagement/warnings.types'

/** What happens to goods in a store's assortment, by `settingStutas`. */
export const changes = {
  '0': { name: '新增', colour: 'primary' },
  '1': { name: '移除', colour: 'error' },
}

export type Change = keyof typeof changes

export type LineKey = 'shopList' | 'addAdjustList'

/** Lines stay on the phone until they are sent, and show only for the store that they were picked for. */
export function useKeptLines(key: LineKey, store: () => string | undefined) {
  const place = unsentKey(key)
  const read = () => storage.get<OrderLine[]>(place) ?? []
  const kept = ref(read())
  const isHere = ({ stationCode }: OrderLine) => stationCode === store()

  // Other pages change them, too.
  onShow(() => (kept.value = read()))
  watch(
    kept,
    (lines) => {
      if (lines.length) storage.set(place, lines)
      else storage.remove(place)
    },
    { deep: true, flush: 'sync' },
  )

  return computed({
    get: () => kept.value.filter(isHere),
    set: (lines) => (kept.value = [...kept.value.filter((line) => !isHere(line)), ...lines]),
  })
}
