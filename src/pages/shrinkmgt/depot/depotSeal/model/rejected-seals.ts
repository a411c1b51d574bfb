import { defineHandover } from '@/context'

/** Seals that were handed out for a trip and can't be used. */
interface RejectedSeals {
  planOrdIds: string
  taskNumber: number
  sealNumbers: string[]
  useSystem: string
}

export const rejectedSeals = defineHandover<RejectedSeals>('rejectedSeals')
