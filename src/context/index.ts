/*
 * What a page takes of the app. Its parts find each other by the page in whose set-up they are called,
 * and no signature shows it:
 * - `useDetail` and fields with a dictionary add what they load to the page's needs (`page-needs.ts`).
 *   As long as one is missing, `useSubmit` sends nothing, and `cl-page` covers the page, unless that
 *   one says so in its own place.
 * - `usePageView()` speaks through the page's `cl-page`, and only while that page shows; `announce`
 *   tells something on whichever does.
 * - `useSubmit` remembers whether the last try got an answer, and tells the page whether it may be left
 *   (`leaving`); `leave-guard.ts` asks accordingly. After a success it marks the page below, after a
 *   failure all lists (`refresh.ts`), and pagers load again.
 * - What a page opens or closes by itself, after an answer or a pause, it asks of the router with
 *   `by: page`: a message that its user has opened over it stays.
 */
export { useAppContext } from './app-context'
export { checkPerm, type PermRequest } from './check-perm'
export { defineHandover } from './handover'
export * from './page-view'
export { ifAny, ifAnyYet, sayOnce } from './if-any'
export { Pontis, type PontisAnswer } from './pontis'
export { onMarked, onOutdated, useRefresh } from './refresh'
