import { unsentKey } from '@/app/session'
import { storage } from '@/platform/storage'

/**
 * Several requests that belong together. That they haven't all gone through is known also when the
 * driver has left after a failure and comes back.
 */
export function asOne(name: string) {
  const key = unsentKey(`unload.${name}`)
  return {
    isUnfinished: () => storage.get(key) === true,

    async send(all: () => Promise<unknown>) {
      storage.set(key, true)
      await all()
      storage.remove(key)
    },
  }
}
