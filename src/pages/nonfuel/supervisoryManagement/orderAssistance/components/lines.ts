import { ref, watch, type Ref } from 'vue'
import { unsentKey } from '@/config/session'
import { onShow } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { OrderLine } from '@/service/dryopapi/supervisoryManagement/warnings.types'

export type LineKey = 'shopList' | 'addAdjustList'

export function keepLines(key: LineKey, lines: OrderLine[]) {
  if (lines.length) storage.set(unsentKey(key), lines)
  else storage.remove(unsentKey(key))
}

export const keptLines = (key: LineKey) => storage.get<OrderLine[]>(unsentKey(key)) ?? []

/** Lines stay on the phone until they are sent, whatever page changes them. */
export function useKeptLines(key: LineKey): Ref<OrderLine[]> {
  const lines = ref<OrderLine[]>([])
  onShow(() => (lines.value = keptLines(key)))
  watch(lines, (changed) => keepLines(key, changed), { deep: true })
  return lines
}
