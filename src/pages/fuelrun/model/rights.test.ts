/*
 * Checks the rights on an application as a table of cases, each giving the kind, the status, who
 * looks at it and the rights expected.
 */
import { expect, test } from 'vitest'
import type { FuelApplicationRecord } from '@/service/generalmgtapi/fuelApplication'
import { rightsOf } from './rights'

const usedUp = 26

/** "own": the user applied for it; "asked": the user is to decide it. */
test.each([
  ['transfer', 2, 'own', 'withdraws'],
  ['transfer', 2, 'asked', 'decides'],
  ['transfer', 2, 'asked', '', usedUp],
  ['transfer', 2, 'other', 'seesReceiver'],
  ['transfer', 3, 'own', 'seesReceiver'],
  ['transfer', 3, 'own', 'withdraws', usedUp],
  ['transfer', 3, 'own asked', 'withdraws'],
  ['transfer', 4, 'own', ''],
  ['transfer', 8, 'own', ''],
  ['transfer', 9, 'own', 'withdraws'],
  ['transfer', 9, 'asked', ''],
  ['special use', 2, 'own', 'withdraws'],
  ['special use', 3, 'own', 'seesUse', usedUp],
  ['special use', 3, 'other', 'seesUse'],
  ['special use', 3, 'own asked', 'withdraws'],
])('%s, status %i, %s: %s', (kind, receiptStatus, who, expected, usedStatus = 24) => {
  // The applicant is 7 as a number while the user is '7' as text, so the two must match across
  // types.
  const record = {
    receiptStatus,
    usedStatus,
    createBy: who.includes('own') ? 7 : 8,
    approvalAuth: who.includes('asked'),
  } as FuelApplicationRecord
  // Joins the names of all rights granted, so a right too many fails the case just as a missing
  // one does; '' expects none.
  const rights = Object.entries(rightsOf(record, '7', kind === 'special use'))
  expect(rights.flatMap(([right, has]) => (has ? right : [])).join()).toBe(expected)
})
