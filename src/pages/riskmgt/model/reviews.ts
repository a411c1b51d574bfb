/*
 * Ties each review action to the list it belongs to, the permission it needs, the request that
 * carries it out and the status that follows. A caller passes a list number and gets back the
 * entries to offer there, each with its key added as `operation`.
 */
import { checkPerm } from '@/context'
import { service } from '@/service'

export const awaitingReview = 1

/** Whose reviews a list shows. */
export const reviewLists = { started: 1, handled: 2 } as const

const { auditCancel, auditReject, auditApprove } = service.NameListAudit

/** What may be done with a review; `status` is the one that it has afterwards. */
export const reviewActions = {
  cancel: {
    text: '撤销',
    type: 'primary',
    list: reviewLists.started,
    permission: 'nameReview:cancel',
    method: auditCancel,
    question: '确认撤销这个复核任务吗？',
    success: '操作成功',
    status: 4,
  },
  reject: {
    text: '退回',
    type: 'error',
    list: reviewLists.handled,
    permission: 'myHandle:reject',
    method: auditReject,
    question: '确认退回这个复核任务吗？',
    success: '撤销成功',
    status: 3,
  },
  process: {
    text: '通过',
    type: 'primary',
    list: reviewLists.handled,
    permission: 'myHandle:pass',
    method: auditApprove,
    question: '确认通过这个复核任务吗？',
    success: '操作成功',
    status: 2,
  },
} as const

export type ReviewAction = (typeof reviewActions)[keyof typeof reviewActions]

/**
 * Entries keep the order in which they are declared: list 2 yields at most reject, then process.
 * Permissions are looked up anew on each call, and only for actions of the asked list.
 */
export const permittedActions = (list: number) =>
  Object.entries(reviewActions)
    .map(([operation, action]) => ({ operation, ...action }))
    .filter((action) => action.list === list && checkPerm(action.permission))
