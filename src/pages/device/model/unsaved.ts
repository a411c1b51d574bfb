import { watch } from 'vue'
import { unsentKey } from '@/app/session'
import { onUnload } from '@/platform/pages'
import { storage } from '@/platform/storage'

/**
 * What a form holds, should the phone close the app in the middle of it, as phones do while their
 * camera is open. Whoever leaves the page gives it up.
 */
export function useUnsaved<Content extends object>(form: string) {
  const key = unsentKey(form)
  onUnload(() => storage.remove(key))

  return {
    found: storage.get<Content>(key) ?? undefined,
    follow: (content: () => Content) =>
      void watch(content, (latest) => storage.set(key, latest), { deep: true }),
  }
}
