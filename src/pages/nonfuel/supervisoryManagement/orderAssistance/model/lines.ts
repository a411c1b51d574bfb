import { computed, effectScope, ref, watch, type Ref } from 'vue'
import { unsentKey } from '@/app/session'
import { storage } from '@/platform/storage'
import type { OrderLine } from '@/service/dryopapi/supervisoryManagement/warnings.types'
import { isSame } from '@/utils/records'

/** What happens to goods in a store's assortment, by `settingStutas`. */
export const changes = {
  '0': { name: '新增', colour: 'primary' },
  '1': { name: '移除', colour: 'error' },
}

export type Change = keyof typeof changes

export type LineKey = 'shopList' | 'addAdjustList'

const kept = new Map<string, Ref<OrderLine[]>>()

/** The pages share them, and they outlive a page that was left while its lines were sent. */
function linesAt(place: string) {
  const known = kept.get(place)
  if (known) return known
  const read = () => storage.get<OrderLine[]>(place) ?? []
  const lines = ref(read())
  const keep = () => storage.set(place, lines.value.length ? lines.value : undefined)
  effectScope(true).run(() => watch(lines, keep, { deep: true, flush: 'sync' }))
  storage.onChangeElsewhere(place, () => (lines.value = read()))
  kept.set(place, lines)
  return lines
}

/** Lines stay on the phone until they are sent, and show only for the store that they were picked for. */
export function useKeptLines(key: LineKey, store: () => string | undefined) {
  const lines = linesAt(unsentKey(key))
  const isHere = ({ stationCode }: OrderLine) => isSame(stationCode, store())

  return computed({
    get: () => lines.value.filter(isHere),
    set: (changed) => (lines.value = [...lines.value.filter((line) => !isHere(line)), ...changed]),
  })
}
