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

/** Receipts that are being sent; whoever opens their note again waits for how that ends. */
const underWay = new Map<string, Promise<unknown>>()

/**
 * The receipt of a note once it is stored. From then on it can only be posted, also by whoever left
 * while it was being sent. Whoever goes back later gives it up, and is asked first.
 */
export function useStoredReceipt(noteBillNo: string) {
  const key = unsentKey(`receipt.${noteBillNo}`)
  const stored = shallowRef<StoredReceipt>()
  onLeave(() => underWay.has(key) || storage.remove(key))

  async function storeAndPost(store: () => Promise<StoredReceipt>) {
    if (!stored.value) {
      stored.value = await store()
      storage.set(key, stored.value)
    }
    const { billNo, version, whOrgCode } = stored.value
    await service.StoRecOrg.account({ params: [{ billNo, version }, whOrgCode] })
    storage.remove(key)
  }

  return {
    stored,

    async find() {
      await underWay.get(key)
      return (stored.value = storage.get<StoredReceipt>(key))
    },

    send(store: () => Promise<StoredReceipt>) {
      const sending = storeAndPost(store)
      const end = () => underWay.delete(key)
      underWay.set(key, sending.then(end, end))
      return sending
    },
  }
}
