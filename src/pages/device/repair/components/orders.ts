import dayjs from 'dayjs'
import { service } from '@/service'
import { useStore } from '@/store'
import { loadAttachments } from '@/pages/device/components/attachments'
import { department } from '@/pages/device/components/department'
import { loadAll } from '@/pages/device/components/device-pages'
import type { Accessory, Device, RepairPlan } from './references'

/** A repair order as lists and forms share it. Forms send it back with everything it came with. */
export interface RepairOrder {
  id: number | string
  repairNumber: string
  projectName: string
  /** A number as text. */
  status: string
  statusName: string
  /** Why it was sent back last. */
  rtnCause?: string
  repairPlanNumber?: string
  /** "1" when pictures belong to it. */
  isUpload?: string
  /** Who repairs: "1" an own workshop, "2" and "3" contractors, "4" neither; empty at first. */
  organizationModel?: string
  /** "1" stands for a fixed price. */
  calculationModel?: string
  /** Several are joined by ",". */
  contractorName?: string
  contractorCode?: string
  /** "02" for the removal of a hazard. */
  projectNature?: string
  /** "1" and "2" draw on a budget. */
  fundChannel?: string
  estimatedRepairMoney?: number | string
  budgetId?: number | string
  reachInfo?: string
  finishInfo?: string
  acceptName?: string
  acceptDate?: string
  acceptResult?: string
  /** Empty until the work has been accepted. */
  settleValue?: number | string | null
  approvingTask?: { taskId: string }
}

/** From 0, not rated, to 5. */
export interface Scores {
  attitudeScore: number
  qualityScore: number
  safetyScore: number
  efficiencyScore: number
}

/** What belongs to an order beside its own fields. Saving an order replaces all of it. */
export interface OrderParts {
  plan?: RepairPlan | null
  devices: Device[]
  /** Of all devices. */
  accessories: Accessory[]
  /** Object keys. */
  pictures: string[]
  scores: Scores
}

export const noParts = (): OrderParts => ({
  devices: [],
  accessories: [],
  pictures: [],
  scores: { attitudeScore: 0, qualityScore: 0, safetyScore: 0, efficiencyScore: 0 },
})

export async function loadParts(order: RepairOrder): Promise<OrderParts> {
  const { repair } = service
  const { repairNumber, repairPlanNumber } = order
  const [plan, devices, pictures, scores] = await Promise.all([
    repair.listRepairPlan<RepairPlan | null>({ repairPlanNumber }),
    loadAll<Device>(repair.listRepairDetail, { repairNumber }, 30),
    loadAttachments(repairNumber),
    repair.selectEvaluateResult<Scores | null>({ repairNumber }),
  ])
  const accessories = await Promise.all(
    devices.map(({ equipmentCode }) =>
      loadAll<Accessory>(repair.listRepairAccessoryDetail, { repairNumber, equipmentCode }),
    ),
  )
  return {
    plan: plan.data,
    devices,
    accessories: accessories.flat(),
    pictures,
    scores: { ...noParts().scores, ...scores.data },
  }
}

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

/** What a new order says before its user has written anything. */
export async function firstEntries() {
  // It can be written by hand, too.
  const parent = await service.dept.getParentDept<{ deptName: string }>().catch(() => undefined)
  const time = now()
  return {
    repairNumber: '保存后自动生成',
    createTime: time,
    failureDate: time,
    requestFinishTime: time,
    deptName: department.name,
    createByName: useStore().user.info.realname,
    branch: parent?.data?.deptName,
  }
}
