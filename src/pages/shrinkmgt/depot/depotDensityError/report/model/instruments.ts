import dayjs from 'dayjs'
import type { DensityErrorCheck, MeteringInstrument } from '@/service/shrinkmgtapi/depotSeal'

/** The station's instruments, and where the report says what of them. */
export const kinds = [
  {
    name: '密度计',
    list: 'densityList',
    reading: 'apparentStandard',
    code: 'densityMeteringCode',
    badUse: 'isInstrumentBadUse1',
    overdue: 'isInstrumentOverdue1',
    broken: 'isInstrumentBroken1',
    photos: 'brokenImgPath',
  },
  {
    name: '温度计',
    list: 'tempList',
    reading: 'apparentTempera',
    code: 'tempMeteringCode',
    badUse: 'isInstrumentBadUse2',
    overdue: 'isInstrumentOverdue2',
    broken: 'isInstrumentBroken2',
    photos: 'overdueImgPath',
  },
] as const

/** By kind; their codes begin with its name, as reports keep them. */
export const instrumentsOf = (check: DensityErrorCheck) =>
  kinds.map(({ name, list }) =>
    (check[list] ?? []).map((instrument) => ({
      ...instrument,
      meteringCode: `${name}——${instrument.meteringCode}`,
    })),
  )

/** Reports hold their answers as numbers or texts. */
export const answerOf = (stored?: number | string) => String(stored ?? '')
export const flag = (yes: boolean) => (yes ? '1' : '0')

/** What the choice of instruments says about their use and their verification. */
export function judgeInstruments(check: DensityErrorCheck, codes: string[]) {
  const chosen = instrumentsOf(check).map((instruments, place) =>
    instruments.find(({ meteringCode }) => meteringCode === codes[place]),
  )
  const badUse = kinds.map(({ reading }, place) =>
    measures(chosen[place], Number(check.lotbSelossStandardTestEntity?.[reading])),
  )
  const overdue = chosen.map((instrument) => isOverdue(instrument, check.updateTime))
  return {
    ...known(kinds.map((kind, place) => [kind.badUse, badUse[place]])),
    ...known(kinds.map((kind, place) => [kind.overdue, overdue[place]])),
    isInstrumentBadUse: flag(badUse.includes(true)),
    isInstrumentOverdue: flag(overdue.includes(true)),
  }
}

/** What can't be told stays as it is. */
const known = (answers: [field: string, yes?: boolean][]): Partial<DensityErrorCheck> =>
  Object.fromEntries(
    answers.flatMap(([field, yes]) => (yes === undefined ? [] : [[field, flag(yes)]])),
  )

/** Records count a reading within the instrument's range as a fault in its use. */
function measures(instrument: MeteringInstrument | undefined, reading: number) {
  if (!reading || !instrument?.measuringInterval) return undefined
  const [least, most] = instrument.measuringInterval.split('~').map(Number) as [number, number]
  return least <= reading && reading <= most
}

const isOverdue = (instrument?: MeteringInstrument, time?: string) =>
  instrument?.validDate ? dayjs(instrument.validDate).isBefore(time || undefined, 'day') : undefined
