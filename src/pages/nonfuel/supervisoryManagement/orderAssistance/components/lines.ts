import { ref, watch, type Ref } from 'vue'
import { onShow } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { OrderLine } from '@/service/dryopapi/supervisoryManagement/warnings.types'

export type LineKey = 'shopList' | 'addAdjustList'

export function keepLines(key: LineKey, lines: OrderLine[]) {
  if (lines.length) storage.set(key, lines)
  else storage.remove(key)
}

/** Lines stay on the phone until they are sent, whatever page changes them. */
export function useKeptLines(key: LineKey): Ref<OrderLine[]> {
  const lines = ref<OrderLine[]>([])
  onShow(() => (lines.value = storage.get<OrderLine[]>(key) ?? []))
  watch(lines, (changed) => keepLines(key, changed), { deep: true })
  return lines
}
