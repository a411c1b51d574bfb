import { watch } from 'vue'
import { unsentKey } from '@/app/session'
import { onLeave, onSaved } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { useEditGuard } from '@/ui/patterns/leave-guard'

/**
 * What the user had begun on a form when the phone closed the app. Fields that came with an update
 * since then are missing.
 */
export const begunOn = <Content extends object>(form: string) =>
  storage.get<Content>(unsentKey(form)) ?? undefined

/**
 * Keeps what a form holds, should it be closed in the middle: by the phone, as phones do while their
 * camera is open, by a notification, or by the end of the session. Whoever goes back from the page
 * gives it up, and is asked first.
 *
 * Photos of `local-camera.vue` outlive the app, too; `leftOf` says which of them are still there.
 */
export function useUnsaved<Content extends object>(form: string) {
  const key = unsentKey(form)
  let found = begunOn<Content>(form)
  function giveUp() {
    found = undefined
    storage.remove(key)
  }
  onSaved(giveUp)
  onLeave(giveUp)

  return {
    found,
    giveUp,
    /** The content is false until it is there; from then on its changes are kept. */
    follow(content: () => Content | false) {
      const isOurs = () => key === unsentKey(form)
      const keep = (latest: Content | false, former: Content | false) =>
        former && latest && isOurs() && storage.set(key, latest)
      watch(content, keep, { deep: true })
      useEditGuard(content, () => found !== undefined)
    },
  }
}
