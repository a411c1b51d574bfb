import { customRef, type Ref } from 'vue'
import { storage } from '@/platform/storage'

/** A reactive value that lives in the phone's storage alone. */
export function storedRef<T>(key: string, absent: T): Ref<T> {
  return customRef((track, trigger) => ({
    get() {
      track()
      return storage.get<T>(key) ?? absent
    },
    set(value) {
      storage.set(key, value)
      trigger()
    },
  }))
}
