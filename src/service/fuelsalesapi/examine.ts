import { BaseService, serviceDecorator } from '@/request'

type Code = number | string

/** What one of the people of a step was asked, or one of several who may answer. */
export interface ApprovalSlot {
  childNodeStatus: Code
  approverRealname?: string
  /** Who may answer: names between semicolons. */
  approversRealname?: string
  childApprovalComment?: string
  updateTime?: string
}

/** A step as its template describes it, with what came of it once it is reached. */
export interface ApprovalStep {
  nodeName: string
  /** 1 is being decided, 2 agrees; absent while it is still ahead. */
  nodeStatus?: Code
  /** 0: all must agree, 1: one is enough. */
  childNodeRel?: Code
  approveComment?: string
  approveTime?: string
  approverName?: string
  approverRealname?: string
  approversRealname?: string
  approvalFlowChildNodeDtoList?: ApprovalSlot[]
  /** Names between commas. */
  showName?: string
  templateNodeChildDtoList?: { showName: string }[]
}

export interface ApprovalFlow {
  templateId: string
  submitTime?: string
  /** The steps that are reached. */
  approveFlowNodeDtoList?: ApprovalStep[]
}

/** Approval flows and their templates. */
export default serviceDecorator(
  { namespace: 'Examine', prefix: 'sysmgtapi', url: 'bc-approval' },
  class extends BaseService {
    getFlow = this.get<{ flowId: string; approveeId: string }, ApprovalFlow | undefined>(
      '/approvalEngine/getFlow',
    )
    /** All steps of such approvals. */
    getTemplateById = this.get<{ templateId: string }, { nodeList?: ApprovalStep[] } | undefined>(
      '/approvalTemplate/getTemplateById',
    )
  },
)
