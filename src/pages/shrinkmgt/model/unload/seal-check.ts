import { service } from '@/service'
import type { SealCheck } from '@/service/shrinkmgtapi/unload'
import { verdict, type Verdict } from './quality'
import type { Trip } from './trip'

export async function loadSealCheck({ ordId }: Trip): Promise<SealCheck | undefined> {
  const { data } = await service.unload.getSelossleadcheck({ ordId })
  return data?.[0]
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
