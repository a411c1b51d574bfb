import { ref, watch, type Ref } from 'vue'
import { onShow } from '@/platform/pages'
import { storage } from '@/platform/storage'

/** Goods whose order limits change, or that a store gets or loses. */
export interface Line {
  pluId?: string
  pluCode: string
  pluName: string
  unitName?: string
  settingMax?: number | string
  settingMin?: number | string
  /** "0": the store gets the goods, "1": it loses them. */
  settingStutas?: string
  statusName?: string
  /** Travels with every line that was picked. */
  checked?: boolean
}

export type LineKey = 'shopList' | 'addAdjustList'

export function keepLines(key: LineKey, lines: Line[]) {
  if (lines.length) storage.set(key, lines)
  else storage.remove(key)
}

/** Lines stay on the phone until they are sent, whatever page changes them. */
export function useKeptLines(key: LineKey): Ref<Line[]> {
  const lines = ref<Line[]>([])
  onShow(() => (lines.value = storage.get<Line[]>(key) ?? []))
  watch(lines, (changed) => keepLines(key, changed), { deep: true })
  return lines
}
