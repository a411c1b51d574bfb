import { defineHandover } from '@/context'
import type { Proposal } from '@/service/noil/noilProduct'

export const openedProposal = defineHandover<Proposal>('item')

export const UNSUBMITTED = 4

export const proposalStatuses: Partial<Record<number, string>> = {
  0: '待规划',
  6: '已规划',
  5: '已提交',
  [UNSUBMITTED]: '未提交',
  10: '执行中',
  100: '已执行',
  99: '已否决',
}

/** "4": supervisors propose; "3": stores do. */
export const STORES = '3'
