/** A repair order as lists and forms share it. Forms send it back with everything it came with. */
export interface RepairOrder {
  id: number | string
  repairNumber: string
  projectName: string
  /** A number as text. */
  status: string
  statusName: string
  /** Who repairs and how that is organised; empty until the order has been supplemented. */
  organizationModel?: string
  /** Empty until the work has been accepted. */
  settleValue?: number | string
  approvingTask?: { taskId: string }
}
