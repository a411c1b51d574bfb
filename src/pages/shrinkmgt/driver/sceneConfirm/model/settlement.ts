import { computed, reactive, ref } from 'vue'
import { ifAny } from '@/context'
import { latest } from '@/pages/shrinkmgt/model/unload/latest'
import { service } from '@/service'
import type {
  SettledVolumes,
  Settlement,
  TankComparison,
  TankReadings,
  TankSettlement,
} from '@/service/shrinkmgtapi/unload'

type Reading = TankReadings[keyof TankReadings]

export const reasons = {
  stationCollectOilOp1: '加油站未操作站级系统，通知驾驶员卸油',
  stationCollectOilOp2: '驾驶员未听从加油站指令，直接卸油',
} as const
export type Reason = keyof typeof reasons

export const readings = [
  ['testOilHeight', '实测油高(mm)'],
  ['testOilTemp', '实测油温(°C)'],
  ['actualOilHeight', '液位油高(mm)'],
  ['actualOilTemp', '液位油温(°C)'],
] as const

/** What the station enters for a tank, and what the back end says about it. */
interface Entries extends TankReadings, TankComparison {
  stationCollectOilOp?: Reason | ''
}

/** A tank's record with the station's entries and what follows from them; all of it is sent. */
export interface ShownTank extends TankSettlement, Entries {
  isFilled: boolean
  exceedColorHeight: boolean
  exceedColorTemp: boolean
}

/** A 0 stands for nothing. */
const isRead = (reading?: Reading) => Boolean(reading) && Number(reading) !== 0

/** Compares in thousandths, as binary fractions don't meet exactly. */
const differs = (gauge?: Reading, hand?: Reading, range?: Reading) =>
  Math.round(Math.abs(Number(gauge) - Number(hand)) * 1000) > Math.round(Number(range) * 1000)

const reasonOf = (row: TankSettlement): Reason | '' =>
  (Object.keys(reasons) as Reason[]).find((reason) => row[reason] === 'Y') ?? ''

function shownTank(row: TankSettlement, entries: Entries, canSkip: boolean): ShownTank {
  const tank = { ...row, stationCollectOilOp: reasonOf(row), ...entries }
  for (const [field] of readings) if (!(field in entries) && !isRead(tank[field])) tank[field] = ''
  return {
    ...tank,
    isFilled: canSkip || readings.every(([field]) => isRead(tank[field])),
    exceedColorHeight: differs(tank.actualOilHeight, tank.testOilHeight, tank.oilHeightRange),
    exceedColorTemp: differs(tank.actualOilTemp, tank.testOilTemp, tank.oilTempRange),
  }
}

const isTemperature = (reading?: Reading) => Math.abs(Number(reading)) <= 50

/** Why the readings can't be true, if so. */
export const refusal = (tank: TankReadings) =>
  !(
    [tank.testOilHeight, tank.actualOilHeight].every((height) => Number.isFinite(Number(height))) &&
    [tank.testOilTemp, tank.actualOilTemp].every(isTemperature)
  ) && '请输入正确内容'

/** The same, for readings that are needed. */
export const gap = (tank: TankReadings) =>
  (!isRead(tank.testOilHeight) && '请填写油高') ||
  (!isRead(tank.testOilTemp) && '请填写油温') ||
  refusal(tank)

interface Asked {
  ordId: string
  stationCode: string
  oilCode: string
  deliveryNo: string
}

/**
 * The record that station and driver share, with the station's own entries apart from it: whatever
 * the other side saves meanwhile is shown, and never written over.
 */
export function useSettlement(asked: Asked) {
  const { unload } = service
  const stored = ref<Settlement>({})
  const volumes = ref<SettledVolumes>({})
  const own = reactive<Record<string, Entries>>({})
  const isBegun = computed(() => Object.keys(own).length > 0)

  const isAgreed = computed(() => stored.value.isDriverConfirmed === 'Y')
  const tanks = computed(() => {
    const canSkip = stored.value.theDriverCanConfirm === 'Y'
    return (stored.value.lotbSceneConfirmEntityList ?? []).map((row) =>
      shownTank(row, own[row.tankId] ?? {}, canSkip),
    )
  })

  /** What this page adds to the tanks travels with them. */
  const record = () => ({ ...stored.value, lotbSceneConfirmEntityList: tanks.value })

  const forget = () => Object.keys(own).forEach((tankId) => delete own[tankId])

  /** Answers true where entries are gone, as the driver has agreed without them. */
  async function read() {
    stored.value = (await unload.getSceneConfirm(asked)).data ?? {}
    const isLate = isAgreed.value && isBegun.value
    if (isLate) forget()
    return isLate
  }

  async function readVolumes() {
    volumes.value = (await latest(unload.getSelossDamageJudgInfo(asked), volumes.value)) ?? {}
  }

  const enter = ({ tankId }: ShownTank, entries: Entries) =>
    (own[tankId] = { ...own[tankId], ...entries })

  /** The back end says how far hand and gauge lie apart, and whether that is too far. */
  async function compare(tank: ShownTank) {
    const { testOilHeight, testOilTemp, actualOilHeight, actualOilTemp } = tank
    const typed = { actualOilHeight, actualOilTemp, testOilHeight, testOilTemp }
    if (Object.values(typed).includes('')) return
    const { data } = await ifAny(unload.checkOilHeightAndTemp(typed), () => {})
    if (!data) return
    const { oilHeightDiff, oilTempDiff, conclusion3 } = data
    enter(tank, { oilHeightDiff, oilTempDiff, conclusion3 })
  }

  return reactive({
    stored,
    volumes,
    tanks,
    isAgreed,
    /** The station has entered something that isn't saved yet. */
    isBegun,
    isFilled: computed(
      () =>
        Boolean(stored.value.lotbSceneConfirmEntityList) &&
        tanks.value.every(({ isFilled }) => isFilled),
    ),
    read,
    readVolumes,
    enter,
    compare,

    /** Answers false, with nothing saved, where the driver has agreed meanwhile. */
    async save() {
      await read()
      if (!isAgreed.value && isBegun.value) {
        await readVolumes()
        await Promise.all(tanks.value.map(compare))
        // That took its time.
        await read()
      }
      if (isAgreed.value) return false
      if (!isBegun.value) return unload.lotbsceneconfirmSave(record())
      const chosen = (tank: ShownTank, reason: Reason) =>
        tank.stationCollectOilOp === reason ? 'Y' : 'N'
      const lotbSceneConfirmEntityList = tanks.value.map((tank) => ({
        ...tank,
        stationCollectOilOp1: chosen(tank, 'stationCollectOilOp1'),
        stationCollectOilOp2: chosen(tank, 'stationCollectOilOp2'),
      }))
      const settled = { ...stored.value, ...volumes.value, lotbSceneConfirmEntityList }
      const answer = await unload.lotbsceneconfirmSave(settled)
      stored.value = settled
      forget()
      return answer
    },

    /** The driver's part. Answers false where the station's readings aren't those the driver saw. */
    async agree(imgUrl: string) {
      const seen = JSON.stringify(tanks.value)
      await read()
      if (JSON.stringify(tanks.value) !== seen) return false
      return unload.lotbsceneconfirmSave({
        ...record(),
        appName: '',
        imgUrl,
        isDriverConfirmed: 'Y',
      })
    },
  })
}
