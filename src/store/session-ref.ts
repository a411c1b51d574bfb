import { computed, shallowRef } from 'vue'
import { sessionOwner } from '@/app/session'

export interface Owned<T> {
  owner: string
  value: T
}

/**
 * A value that counts only for the user and the organisation that it was fetched for. For everybody
 * else it is absent.
 */
export function sessionRef<T>(stored?: Owned<T>) {
  const kept = shallowRef(stored)
  return computed<T | undefined>({
    get: () => (kept.value?.owner === sessionOwner() ? kept.value.value : undefined),
    set: (value) => {
      kept.value = value === undefined ? undefined : { owner: sessionOwner(), value }
    },
  })
}
