import { ref } from 'vue'
import { onReachBottom } from '@/platform/pages'

const keys = new WeakMap<object, symbol>()
/** A card stays with its row when others are removed. */
export function keyOf(row: object) {
  if (!keys.has(row)) keys.set(row, Symbol())
  return keys.get(row)!
}

/**
 * How many rows of a long list are drawn, where each has fields to fill in: more of them whenever the
 * user comes to the bottom of the page, a whole block of `row-blocks.vue` at a time.
 */
export function useDrawnRows(step = 20) {
  const drawn = ref(step)
  onReachBottom(() => void (drawn.value += step))
  return drawn
}
