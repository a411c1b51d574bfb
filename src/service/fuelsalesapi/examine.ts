import { BaseService, serviceDecorator } from '@/request'

/** One decision of an approval; 1 is still to come, 2 agrees. */
export interface ApprovalStep {
  nodeStatus: number | string
  approverRealname?: string
  approveComment?: string
  approveTime?: string
}

export interface ApprovalFlow {
  submitTime?: string
  approveFlowNodeDtoList?: ApprovalStep[]
}

/** Approval flows and their templates. */
export default serviceDecorator(
  { namespace: 'Examine', prefix: 'sysmgtapi', url: 'bc-approval' },
  class extends BaseService {
    getFlow = this.get<{ flowId: string; approveeId: string }, ApprovalFlow>(
      '/approvalEngine/getFlow',
    )
    getTemplateById = this.get('/approvalTemplate/getTemplateById')
  },
)
