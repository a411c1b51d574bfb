import { service } from '@/service'
import type { Verdict } from './quality'
import type { Trip } from './trip'

/** The station's check of the seals with which the tanker left the depot. */
export interface SealCheck {
  /** "0": the seals are as they should be. */
  leadState?: number | string | null
  /** "Y": what was wrong has been dealt with. */
  isDone?: string | null
  /** "Y": an instruction was given, which the station can't change. */
  isProcessedFinish?: string | null
  /** "1" to unload, "2" not to. */
  dealStatus?: number | string | null
  lotbSelossUnloadUnusualEntity?: { issueInstructionDesc?: string | null } | null
  /** The later decision: 7 to unload, 8 not to. */
  lotbSelossStationUnusualEntity?: { operateType?: number | string | null } | null
}

export async function loadSealCheck({ ordId }: Trip): Promise<SealCheck | undefined> {
  const { data } = await service.unload.getSelossleadcheck<SealCheck[] | null>({ ordId })
  return data?.[0]
}

export function sealVerdict(check: SealCheck = {}): Verdict {
  const decided = Number(check.lotbSelossStationUnusualEntity?.operateType)
  if (decided === 7) return '1'
  if (decided === 8) return '2'
  if (String(check.leadState) === '0') return '0'
  const dealt = String(check.dealStatus)
  return check.isDone === 'Y' && (dealt === '1' || dealt === '2') ? dealt : ''
}
