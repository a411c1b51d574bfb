/*
 * Lets one scan run at a time and turns its outcome into a code, or into undefined with a toast
 * for an empty result or an error.
 */
import { mayUseAll } from '@/platform/app-permission'
import { showToast } from '@/platform/dialogs'
import { failureText } from '@/platform/errors'
import { usePageTimer } from '@/platform/pages'
import { scanCode, type CodeKind } from '@/platform/scanner'

/** Reads a code, one at a time; answers nothing when there is none, and says why. */
export function useCodeScan(kinds: CodeKind[], missing: string) {
  const later = usePageTimer()
  let scanning = false

  return async (example?: string) => {
    if (scanning) return
    scanning = true
    try {
      if (!(await mayUseAll('camera', 'album'))) return
      const code = await scanCode(kinds, example)
      if (!code) showToast({ title: missing, duration: 3000 })
      return code
    } catch (error) {
      showToast({ title: failureText(error), duration: 3000 })
    } finally {
      // Runs after a refused permission, too; calls within these 100 ms are still ignored.
      later(() => (scanning = false), 100)
    }
  }
}
