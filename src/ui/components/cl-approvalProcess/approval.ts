type Code = number | string

export interface Approver {
  name: string
  condition: Code
  opinion?: string
  updateTime?: string
}

export interface ApprovalNode {
  nodeName: string
  /** 0: all must agree, 1: one is enough. */
  nodeType?: number
  typeName?: string
  nodeCondition: Code
  time?: string
  node?: Approver[]
}

export interface ApprovalCondition {
  condition: Code
  conditionName: string
  /** 2: done. */
  conditionType: number
  conditionColor: string
}
