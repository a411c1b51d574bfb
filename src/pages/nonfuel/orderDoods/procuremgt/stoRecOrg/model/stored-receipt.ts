import { shallowRef } from 'vue'
import { unsentKey } from '@/app/session'
import { onLeave } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { service } from '@/service'
import type { ReceiptLine } from './receipt'

interface StoredReceipt {
  billNo: string
  version: string
  whOrgCode: string
  lines: ReceiptLine[]
}

/**
 * The receipt of a note once it is stored. From then on it can only be posted, also after the app was
 * loaded anew. Whoever goes back gives it up, and is asked first.
 */
export function useStoredReceipt(noteBillNo: string) {
  const key = unsentKey(`receipt.${noteBillNo}`)
  const stored = shallowRef<StoredReceipt>()
  onLeave(() => storage.remove(key))

  async function send(store: () => Promise<StoredReceipt>) {
    if (!stored.value) {
      stored.value = await store()
      storage.set(key, stored.value)
    }
    const { billNo, version, whOrgCode } = stored.value
    await service.StoRecOrg.account({ params: [{ billNo, version }, whOrgCode] })
    storage.remove(key)
  }

  return { stored, find: () => (stored.value = storage.get<StoredReceipt>(key)), send }
}
