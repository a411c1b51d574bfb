import { service } from '@/service'
import type { Decided } from '@/service/shrinkmgtapi/unload'
import type { Load, Trip } from './trip'

/** How a check ended: in order, or not, and then as the experts have decided; undecided before. */
export const verdict = { undecided: '', normal: '0', unload: '1', refuse: '2' } as const
export type Verdict = (typeof verdict)[keyof typeof verdict]

export const verdicts = [
  [verdict.normal, '正常'],
  [verdict.unload, '异常处理完毕(接卸)'],
  [verdict.refuse, '异常处理完毕(不接卸)'],
] as const

export const isAccepted = (found: Verdict) => found === verdict.normal || found === verdict.unload

const judge = (isNormal: boolean, { isStationUnload }: Decided = {}): Verdict => {
  if (isNormal) return verdict.normal
  if (isStationUnload === 'Y') return verdict.unload
  return isStationUnload === 'N' ? verdict.refuse : verdict.undecided
}

export const appearanceVerdict = ({ appearance }: Load) =>
  judge(appearance?.qualityState === 'Y', appearance)

export const densityVerdict = ({ density }: Load) =>
  judge(String(density?.testVolumState) === '1', density)

export const isRefused = (load: Load) =>
  appearanceVerdict(load) === verdict.refuse || densityVerdict(load) === verdict.refuse

export const isChecked = (load: Load) =>
  appearanceVerdict(load) === verdict.refuse || densityVerdict(load) !== verdict.undecided

/** Something is wrong, and the experts haven't said yet what becomes of the load. */
export function isDisputed(load: Load) {
  if (isChecked(load)) return false
  const found = isAccepted(appearanceVerdict(load))
    ? load.density?.testVolumState
    : load.appearance?.qualityState
  return Boolean(found)
}

/** Reads how the checks of every load stand. */
export async function loadQuality({ ordId, loads }: Trip) {
  const { getAppearQualaccept, getStandardDensity } = service.unload
  await Promise.all(
    loads.map(async (load) => {
      const { deliveryNo } = load
      const asked = { ordId, deliveryNo }
      load.appearance = (await getAppearQualaccept({ ...asked, processType: '1' })).data
      const passed = isAccepted(appearanceVerdict(load))
      load.density = passed ? (await getStandardDensity(asked)).data : undefined
    }),
  )
}
