import { defineHandover } from '@/context'
import type { LeadSealRecord } from '@/service/shrinkmgtapi/depotSeal'

/** The depot's seal whose trip is shown. */
export const foundSeal = defineHandover<LeadSealRecord>('seal')
