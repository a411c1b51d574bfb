import { service } from '@/service'
import type { SealCheck } from '@/service/shrinkmgtapi/unload'
import { latest } from './latest'
import { verdict, type Verdict } from './quality'
import { tellOnce } from './step'
import type { Trip } from './trip'

/** How the check stands; `known` is how it stood before. */
export async function loadSealCheck({ ordId }: Trip, known?: SealCheck) {
  const asked = service.unload.getSelossleadcheck({ ordId })
  return (await latest(asked, known && [known], tellOnce))?.[0]
}

export function sealVerdict(check: SealCheck = {}): Verdict {
  const decided = Number(check.lotbSelossStationUnusualEntity?.operateType)
  if (decided === 7) return verdict.unload
  if (decided === 8) return verdict.refuse
  if (String(check.leadState) === '0') return verdict.normal
  if (check.isDone !== 'Y') return verdict.undecided
  const dealt = String(check.dealStatus)
  if (dealt === '1') return verdict.unload
  return dealt === '2' ? verdict.refuse : verdict.undecided
}
