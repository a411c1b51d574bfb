import { ref } from 'vue'
import { onReachBottom } from '@/platform/pages'

/**
 * How many rows of a long list are drawn, where each has fields to fill in: more of them whenever the
 * user comes to the bottom of the page.
 */
export function useDrawnRows(step = 30) {
  const drawn = ref(step)
  onReachBottom(() => void (drawn.value += step))
  return drawn
}
