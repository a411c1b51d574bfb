import type { CashApproval } from '@/service/generalmgtapi/packagent'
import type { Decision } from '@/ui/patterns/approval-form.vue'

const operations = { approve: 3, reject: 4 } as const

/** How a station manager decides about a packet ("封包") or a deposit ("缴存"). */
export function cashDecisions(
  what: string,
  id: string,
  decide: (approval: CashApproval) => Promise<unknown>,
): { reject: Decision; approve: Decision } {
  const send = (operation: CashApproval['operation']) => (approvalComments: string) =>
    decide({ id, operation, approvalComments })
  return {
    reject: {
      text: '拒绝',
      plain: true,
      question: `是否拒绝此${what}申请？`,
      send: send(operations.reject),
      success: { message: '已拒绝', duration: 3000 },
      leave: { after: 2000 },
    },
    approve: {
      text: '通过',
      question: `是否通过此${what}申请？`,
      send: send(operations.approve),
      success: '审批成功',
      leave: { after: 2000 },
    },
  }
}
