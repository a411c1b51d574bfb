import { router } from '@/app/router'
import { storage } from '@/platform/storage'
import { service } from '@/service'
import { checkPerm } from './check-perm'
import { Pontis } from './pontis'
import { useRefresh } from './refresh'

/**
 * All of it at once, for a set-up that wants everything at hand; `useRefresh` is called already then.
 * Pages import by name the few things that they use.
 */
export function useAppContext() {
  return { router, service, storage, useRefresh: useRefresh(), Pontis, checkPerm }
}
