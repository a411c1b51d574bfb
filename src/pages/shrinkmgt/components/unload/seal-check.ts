/*
 * Fetches the first seal check of an unloading and reduces it to a verdict, which stays empty
 * while nothing is settled.
 */
import { service } from '@/service'
import type { SealCheck } from '@/service/shrinkmgtapi/unload'
import type { Verdict } from './quality'
import type { Trip } from './trip'

export async function loadSealCheck({ ordId }: Trip): Promise<SealCheck | undefined> {
  const { data } = await service.unload.getSelossleadcheck({ ordId })
  return data?.[0]
}

export function sealVerdict(check: SealCheck = {}): Verdict {
  const decided = Number(check.lotbSelossStationUnusualEntity?.operateType)
  // A decision outranks the seals' own state: 7 gives '1' even where leadState is 0. A missing one
  // becomes NaN and matches neither number.
  if (decided === 7) return '1'
  if (decided === 8) return '2'
  if (String(check.leadState) === '0') return '0'
  const dealt = String(check.dealStatus)
  // The dealing counts only once it is done: dealStatus 1 without isDone 'Y' still gives ''.
  return check.isDone === 'Y' && (dealt === '1' || dealt === '2') ? dealt : ''
}
