import { service } from '@/service'
import type { Decided } from '@/service/shrinkmgtapi/unload'
import type { Load, Trip } from './trip'

/** How a check ended: in order, or not, and then as the experts have decided. */
export const verdicts = [
  ['0', '正常'],
  ['1', '异常处理完毕(接卸)'],
  ['2', '异常处理完毕(不接卸)'],
] as const
/** Empty as long as nobody has decided. */
export type Verdict = (typeof verdicts)[number][0] | ''

const instructed = ({ isStationUnload }: Decided): Verdict =>
  isStationUnload === 'Y' ? '1' : isStationUnload === 'N' ? '2' : ''

export const appearanceVerdict = ({ appearance }: Load): Verdict =>
  appearance?.qualityState === 'Y' ? '0' : instructed(appearance ?? {})

export const densityVerdict = ({ density }: Load): Verdict =>
  String(density?.testVolumState) === '1' ? '0' : instructed(density ?? {})

export const isRefused = (load: Load) =>
  appearanceVerdict(load) === '2' || densityVerdict(load) === '2'

export const isChecked = (load: Load) =>
  appearanceVerdict(load) === '2' || densityVerdict(load) !== ''

/** Something is wrong, and the experts haven't said yet what becomes of the load. */
export function isDisputed(load: Load) {
  if (isChecked(load)) return false
  return Boolean(appearanceVerdict(load) ? load.density : load.appearance?.qualityState)
}

/** Reads how the checks of every load stand. */
export async function loadQuality({ ordId, loads }: Trip) {
  const { getAppearQualaccept, getStandardDensity } = service.unload
  await Promise.all(
    loads.map(async (load) => {
      const { deliveryNo } = load
      const asked = { ordId, deliveryNo }
      const appearance = await getAppearQualaccept({
        ...asked,
        processType: '1',
      })
      load.appearance = appearance.data
      const passed = ['0', '1'].includes(appearanceVerdict(load))
      load.density = passed ? (await getStandardDensity(asked)).data : undefined
    }),
  )
}
