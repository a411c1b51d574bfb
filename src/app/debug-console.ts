import { readonly, ref } from 'vue'
import { router } from './router'

let taps = 1
const shown = ref(false)

/** The hidden way to the debugger: a button above every page. */
export const debugConsole = {
  shown: readonly(shown),

  /** Shows the button at the tenth tap, and takes it away after as many again. */
  openDebugge(): void {
    if (shown.value) {
      if (taps <= 1) shown.value = false
      taps--
    } else {
      if (taps === 10) shown.value = true
      taps++
    }
  },

  openWindow: () => void router.push('/pages/debug/console'),
}
