import { defineHandover } from '@/context'

/** Where the position page has found the user. */
export const foundPosition = defineHandover<{ lat: string; lng: string }>('position', {
  isProof: true,
})
