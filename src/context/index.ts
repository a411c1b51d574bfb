import { router } from '@/app/router'
import { storage } from '@/platform/storage'
import { service } from '@/service'
import { checkPerm } from './check-perm'
import { Pontis } from './pontis'
import { useRefresh } from './refresh'

export { accepted, Refusal } from './accepted'
export { checkPerm, type PermRequest } from './check-perm'
export { defineHandover } from './handover'
export * from './page-view'
export { Pontis, type PontisAnswer } from './pontis'
export { onOutdated, useRefresh } from './refresh'

/** What nearly every page needs of the app. To be called in a page's or component's set-up. */
export function useAppContext() {
  return { router, service, storage, useRefresh: useRefresh(), Pontis, checkPerm }
}
