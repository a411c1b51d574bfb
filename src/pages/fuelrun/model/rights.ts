/*
 * Derives what a user may see and do from the status of an application, its applicant, its
 * approval and its use, without changing the record.
 */
import type { FuelApplicationRecord } from '@/service/generalmgtapi/fuelApplication'
import { isSame } from '@/utils/records'
import { receiptStatus } from './records'

const usedUp = 26

/** What somebody sees of an application that was sent in, and may do about it. */
export function rightsOf(record: FuelApplicationRecord, userId: string, isSpecialUse: boolean) {
  const { waiting, approved, rejected, void: isVoid } = receiptStatus
  const status = Number(record.receiptStatus)
  const isOwn = isSame(record.createBy, userId)
  const isAsked = record.approvalAuth === true
  const isUsedUp = Number(record.usedStatus) === usedUp
  // Use matters to transfers alone: an approved one that is used up isn't settled, so its
  // applicant may withdraw it, while a special use stays settled.
  const isSettled = status === approved && !isAsked && (isSpecialUse || !isUsedUp)

  return {
    withdraws: isOwn && status !== rejected && status !== isVoid && !isSettled,
    decides: !isOwn && isAsked && status === waiting && !isUsedUp,
    seesUse: isSpecialUse && isSettled,
    seesReceiver:
      !isSpecialUse &&
      !isAsked &&
      !isUsedUp &&
      (status === approved || (status === waiting && !isOwn)),
  }
}
