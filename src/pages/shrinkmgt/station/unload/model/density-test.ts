import { reactive, shallowRef, watch } from 'vue'
import type { Load } from '@/pages/shrinkmgt/model/unload/trip'
import { service } from '@/service'
import type { DensityResult } from '@/service/shrinkmgtapi/unload'
import { formatOneDecimal, withoutLeadingZeros } from '@/utils/format'

/** A load's density at 20 °C, as it follows from the two readings that the station types. */
export function useDensityTest(load: () => Load) {
  const readings = reactive({ temperature: '', density: '' })
  const result = shallowRef<DensityResult>()
  let evaluation: Promise<void> | undefined

  // Asking again how the load stands leaves alone what is being typed; 20 may come back as "20.0".
  watch(
    [() => Number(load().density?.apparentTempera), () => Number(load().density?.apparentStandard)],
    () => {
      const { apparentTempera, apparentStandard, testVolum, testVolumState } = load().density ?? {}
      // Nothing was measured yet.
      if (!testVolumState) return
      readings.temperature = String(apparentTempera ?? '')
      readings.density = String(apparentStandard ?? '')
      result.value = { testVolum, checkStatus: String(testVolumState) === '1' ? '正常' : '异常' }
    },
    { immediate: true },
  )

  /** What the density should be: corrected, or as the depot says. */
  function expected() {
    const { density, standardDensity } = load()
    return Number(density?.reviseDensity) > 0 ? density!.reviseDensity : standardDensity
  }
  const rounded = () => ({
    apparentTempera: formatOneDecimal(readings.temperature),
    apparentStandard: formatOneDecimal(readings.density),
  })

  async function judge() {
    const { temperature, density } = readings
    // A sign alone is no reading.
    if (!/\d/.test(temperature) || !/\d/.test(density)) return
    const standardVolume = expected() ?? null
    const orgNo = load().orgNo ?? null
    const { data } = await service.unload.qualityCheck({ ...rounded(), standardVolume, orgNo })
    const isCurrent = readings.temperature === temperature && readings.density === density
    if (isCurrent && data?.checkStatus) result.value = data
  }

  /** Answers the result for the present readings; none as long as one is missing. */
  async function evaluate() {
    await evaluation?.catch(() => undefined)
    if (!result.value) await (evaluation = judge())
    return result.value
  }

  return reactive({
    readings,
    result,
    evaluate,

    /** Keeps the text as far as it is a figure, with one decimal at most. */
    type(reading: keyof typeof readings, text: string) {
      readings[reading] = withoutLeadingZeros(text.match(/^-?\d*(\.\d?)?/)![0])
      result.value = undefined
    },

    /** Something was typed that isn't saved. */
    isBegun: () =>
      [
        [readings.temperature, load().density?.apparentTempera],
        [readings.density, load().density?.apparentStandard],
      ].some(([typed, saved]) => typed && Number(typed) !== Number(saved)),

    async save(ordId: string, found: DensityResult) {
      const record = {
        ...rounded(),
        standardVolume: load().standardDensity,
        testVolum: found.testVolum,
        reviseDensity: expected(),
        orgNo: load().orgNo,
        deliveryNo: load().deliveryNo,
        testVolumState: found.checkStatus === '正常' ? 1 : 2,
      }
      await service.unload.lotbselossstandardtestSave({ ordId, ...record })
      // It counts before the back end is asked again.
      load().density = { ...load().density, ...record }
    },
  })
}
