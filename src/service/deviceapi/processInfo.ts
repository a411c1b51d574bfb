import { BaseService, serviceDecorator } from '@/request'

/** A step that a document has taken. */
export interface ProcessStep {
  /** 1 the application, 6 an approval. */
  nodeId: number | string
  nodeName: string
  operateTime?: string
  operName?: string
  /** The approvals of a step that has some. */
  jgBusiCode?: string
}

export interface StepApproval {
  approvalerName?: string
  approvalTime?: string
  approvalYj?: string
}

/** An approval of a work ticket. */
export interface TicketApproval {
  approverRealname?: string
  approveTime?: string
  approveComment?: string
  /** Every name follows a comma. */
  approversRealname?: string
}

/** Approval history of device documents. */
export default serviceDecorator(
  { namespace: 'processInfo', prefix: 'devicemgtapi', url: 'bc-device' },
  class extends BaseService {
    getFlowNodeInfo = this.get<{ taskId: string; repairNumber?: string }, TicketApproval[]>(
      '/repair/repairManage/repairOrder/getFlowNodeInfo',
    )
    list = this.post<{ invoiceNumber: string }, ProcessStep[]>('/wfBusi/wfBusiHis/queryWfBusiHis')
    jgTable = this.post<
      { invoiceNumber: string; busiCodes: string[] },
      { busiCode: string; innerList?: StepApproval[] }[]
    >('/wfBusi/wfBusiHis/getWfbusiApprovalNew')
  },
)
