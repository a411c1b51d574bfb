import { customRef, type Ref } from 'vue'
import { session } from '@/app/session'
import { storage } from '@/platform/storage'

/** A reactive value that lives in the phone's storage alone, and ends with the session. */
export function storedRef<T>(key: string, absent: T): Ref<T> {
  return customRef((track, trigger) => ({
    get() {
      track()
      void session.user
      return storage.get<T>(key) ?? absent
    },
    set(value) {
      storage.set(key, value)
      trigger()
    },
  }))
}
