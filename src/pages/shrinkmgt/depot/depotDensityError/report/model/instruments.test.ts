/*
 * Checks how chosen instruments, a reading and the time of the update turn into the report's
 * flags, at the very limits of range and validity.
 */
import { expect, test } from 'vitest'
import { judgeInstruments } from './instruments'

/**
 * The reading 744.2 equals D1's upper limit and lies below D2's 800. D1's validity ends on the day
 * of the update, so the hour must not count; D2's ended the day before.
 */
const check = {
  densityList: [
    { meteringCode: 'D1', validDate: '2024-03-05', measuringInterval: '650~744.2' },
    { meteringCode: 'D2', validDate: '2024-03-04', measuringInterval: '800~1010' },
  ],
  tempList: [{ meteringCode: 'T1', measuringInterval: '-30~50' }],
  lotbSelossStandardTestEntity: { apparentStandard: '744.2', apparentTempera: '' },
  updateTime: '2024-03-05 10:00:00',
}

test.each([
  ['within its range, on its last valid day', '密度计——D1', '1', '0'],
  ['out of its range, a day late', '密度计——D2', '0', '1'],
])('a density meter %s', (_, code, badUse, overdue) => {
  // Nothing is known of the thermometer: its own flags stay as they were.
  expect(judgeInstruments(check, [code, '温度计——T1'])).toEqual({
    isInstrumentBadUse1: badUse,
    isInstrumentBadUse: badUse,
    isInstrumentOverdue1: overdue,
    isInstrumentOverdue: overdue,
  })
})
