import { shallowRef } from 'vue'
import { unsentKey } from '@/app/session'
import { onLeave } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { NoAnswer, Refusal } from '@/request/errors'
import { service } from '@/service'
import type { ReceiptLine } from './receipt'

interface StoredReceipt {
  billNo: string
  version: string
  whOrgCode: string
  lines: ReceiptLine[]
  /** How much of its note had been received before it. */
  received: string
  /** It was to be posted, and no answer has come. */
  inDoubt?: boolean
}

/**
 * The receipt of a note once it is stored. From then on it can only be posted, also after the app was
 * loaded anew. Whoever goes back gives it up, and is asked first.
 */
export function useStoredReceipt(
  noteBillNo: string,
  /** Asks the back end, once a posting that got no answer is refused. */
  isPosted: (receipt: StoredReceipt) => Promise<boolean>,
) {
  const key = unsentKey(`receipt.${noteBillNo}`)
  const stored = shallowRef<StoredReceipt>()
  onLeave(() => storage.remove(key))

  function keep(receipt?: StoredReceipt) {
    stored.value = receipt
    storage.set(key, receipt)
  }

  async function send(store: () => Promise<StoredReceipt>) {
    const receipt = stored.value ?? (await store())
    keep({ ...receipt, inDoubt: true })
    const { billNo, version, whOrgCode } = receipt
    try {
      await service.StoRecOrg.account({ params: [{ billNo, version }, whOrgCode] })
    } catch (error) {
      const mayBePosted = error instanceof Refusal && receipt.inDoubt
      if (mayBePosted && (await isPosted(receipt).catch(() => false))) keep()
      else if (!(error instanceof NoAnswer)) keep(receipt)
      throw error
    }
    storage.remove(key)
  }

  return { stored, find: () => (stored.value = storage.get<StoredReceipt>(key)), send }
}
