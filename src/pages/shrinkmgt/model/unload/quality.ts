import { readFirst, Refusal } from '@/request/errors'
import { service } from '@/service'
import type { Decided } from '@/service/shrinkmgtapi/unload'
import { latest } from './latest'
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

/**
 * How far a load's checks have come: not begun, found abnormal, reported so and awaiting the
 * experts' word, or over.
 */
export type LoadState = 'open' | 'abnormal' | 'reported' | 'accepted' | 'refused'

export function stateOf(load: Load): LoadState {
  const looks = appearanceVerdict(load)
  const isDensityDue = isAccepted(looks)
  const found = isDensityDue ? densityVerdict(load) : looks
  if (found) return isAccepted(found) ? 'accepted' : 'refused'
  const { appearance, density } = load
  if (!(isDensityDue ? density?.testVolumState : appearance?.qualityState)) return 'open'
  return (density ?? appearance)?.qualityState === 'N' ? 'reported' : 'abnormal'
}

export const isRefused = (load: Load) => stateOf(load) === 'refused'
export const isChecked = (load: Load) => ['accepted', 'refused'].includes(stateOf(load))
export const isDisputed = (load: Load) => ['abnormal', 'reported'].includes(stateOf(load))

/** The station finds that a load looks as it should; that counts before the back end is asked again. */
export async function acceptLooks({ ordId }: Trip, load: Load) {
  const qualityState = 'Y'
  await service.unload.lotbselossappearqualacceptSave({
    ordId,
    deliveryNo: load.deliveryNo,
    qualityState,
    processType: '1',
  })
  load.appearance = { qualityState }
}

/** Reads how the checks of every load stand. */
export const loadQuality = (trip: Trip) =>
  Promise.all(trip.loads.map((load) => loadChecks(trip, load)))

async function loadChecks({ ordId }: Trip, load: Load) {
  const { getAppearQualaccept, getStandardDensity } = service.unload
  const asked = { ordId, deliveryNo: load.deliveryNo }
  const looks = getAppearQualaccept({ ...asked, processType: '1' })
  load.appearance = await latest(looks, load.appearance)
  const passed = isAccepted(appearanceVerdict(load))
  load.density = passed ? await latest(getStandardDensity(asked), load.density) : undefined
}

/** What was found so far, to be compared. */
export const findingsOf = (load: Load) =>
  [
    stateOf(load),
    Number(load.density?.apparentTempera),
    Number(load.density?.apparentStandard),
  ].join()

/** Fails if a colleague has found something since that the user hasn't `seen`. */
export async function checkUnchanged(trip: Trip, load: Load, seen: string) {
  await readFirst(loadChecks(trip, load))
  if (findingsOf(load) !== seen) throw new Refusal('单据状态已更新')
}
