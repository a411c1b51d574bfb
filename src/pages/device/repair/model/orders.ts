import dayjs from 'dayjs'
import { defineHandover, ifAny } from '@/context'
import { department } from '@/pages/device/model/department'
import { loadAll, loadAny } from '@/pages/device/model/device-pages'
import { Refusal } from '@/request/errors'
import { service } from '@/service'
import type { Accessory, Device } from '@/service/deviceapi/equipment'
import type { Budget, RepairOrder, RepairPlan, Scores } from '@/service/deviceapi/repair'
import { useStore } from '@/store'
import { ownId, type IdOf } from '@/utils/merge-own'
import { isSame, pick } from '@/utils/records'

export const repairOrder = defineHandover<RepairOrder>('repairOrder')

/** One device of an order with what is repaired of it. The page that shows it may change that. */
export interface OrderDevice {
  device: Device
  accessories: Accessory[]
}

export const orderDevice = defineHandover<OrderDevice, OrderDevice>('orderDevice')

/** What belongs to an order beside its own fields. Saving an order replaces all of it. */
export interface OrderParts {
  plan?: RepairPlan
  /** Absent when the order's own one can't be fetched, empty when none is chosen. */
  budget?: Budget
  devices: Device[]
  /** Of all devices. */
  accessories: Accessory[]
  scores: Scores
}

/** By what a device or an accessory of an order is known. */
export const partId: IdOf = ({ equipmentCode, accessoryCode, ...part }) =>
  equipmentCode ? [equipmentCode, accessoryCode].join() : ownId(part)

export const noParts = (): OrderParts => ({
  devices: [],
  accessories: [],
  scores: { attitudeScore: 0, qualityScore: 0, safetyScore: 0, efficiencyScore: 0 },
})

/** Their numbers and names are joined by ",". */
export function chosenContractors({ contractorCode = '', contractorName = '' }: RepairOrder) {
  const names = contractorName.split(',')
  return String(contractorCode)
    .split(',')
    .map((supplierNumber, index) => ({ supplierNumber, supplierDeptName: names[index] }))
}

/** What an order's codes say. They come from dictionaries, which may give numbers. */
export function termsOf(order: RepairOrder) {
  const { organizationModel, calculationModel, fundChannel, projectNature, isUpload } = order
  const [repairer, price, fund] = [organizationModel, calculationModel, fundChannel].map(Number)
  const hasFixedPrice = price === 1
  return {
    byOwnWorkshop: repairer === 1,
    byContractor: repairer === 2 || repairer === 3,
    byNobody: repairer === 4,
    hasFixedPrice,
    drawsOnBudget: !hasFixedPrice && (fund === 1 || fund === 2),
    removesHazard: Number(projectNature) === 2,
    hasPictures: Number(isUpload) === 1,
  }
}

/** The order itself says all that counts: one that can't be fetched is only missing on the screen. */
export async function loadBudget(order: RepairOrder): Promise<Budget | undefined> {
  const { budgetId: id } = order
  if (!id || !termsOf(order).drawsOnBudget) return undefined
  const found = await loadAny(service.repair.listBudgeBreakDown, { id }, 10).catch(() => undefined)
  return found && (found[0] ?? budgetAsWritten(order))
}

/** For whoever doesn't get to see the budget itself. */
const budgetAsWritten = (order: RepairOrder): Budget => ({
  id: order.budgetId,
  budgetTotal: order.budgetValue,
  budgetYear: order.budgetYear,
  budgetType: order.budgetType,
  deptCode: order.budgetDepartCode,
  deptName: order.budgetDepartName,
})

/**
 * `isSaved`: the step sends all of them back. `isRated`: it shows the contractor's rating, or sends
 * it back.
 */
export async function loadParts(
  order: RepairOrder,
  { isSaved, isRated }: { isSaved: boolean; isRated: boolean },
  load: typeof loadAny,
): Promise<OrderParts> {
  const { repair } = service
  const { repairNumber, repairPlanNumber } = order
  const planned = repair.listRepairPlan({ repairPlanNumber })
  const rated = repair.selectEvaluateResult({ repairNumber })
  const [plan, budget, devices, evaluation] = await Promise.all([
    isSaved && repairPlanNumber ? planned : ifAny(planned),
    loadBudget(order),
    load(repair.listRepairDetail, { repairNumber }, 30),
    isRated ? ifAny(rated) : rated.catch(() => undefined),
  ])
  const accessories = await Promise.all(
    devices.map(({ equipmentCode }) =>
      load(repair.listRepairAccessoryDetail, { repairNumber, equipmentCode }),
    ),
  )
  const {
    attitudeScore = 0,
    qualityScore = 0,
    safetyScore = 0,
    efficiencyScore = 0,
  } = evaluation?.data ?? {}
  return {
    plan: plan.data,
    budget,
    devices,
    accessories: accessories.flat(),
    scores: { attitudeScore, qualityScore, safetyScore, efficiencyScore },
  }
}

/** An order as its form holds it. */
export interface WholeOrder {
  order: RepairOrder
  parts: OrderParts
}

/** Who repairs, for how much, and whose money pays for it. */
const decided = [
  'organizationModel',
  'calculationModel',
  'contractorName',
  'contractorCode',
  'estimatedRepairMoney',
  'fundChannel',
  'budgetId',
  'budgetValue',
  'budgetYear',
  'budgetType',
  'budgetDepartCode',
  'budgetDepartName',
] as const

/** Halves of two people's decisions make none: whoever has changed it sends the whole of theirs. */
export function withOwnDecision(merged: WholeOrder, own: WholeOrder, opened: WholeOrder) {
  // The budget itself may have come late.
  const [now, before] = [own, opened].map(({ order, parts }) =>
    JSON.stringify([pick(order, ...decided), parts.budget?.id ?? order.budgetId]),
  )
  if (now === before) return merged
  // A field that isn't sent would keep what the other one has decided.
  const decision = decided.map((field) => [field, own.order[field] ?? (merged.order[field] && '')])
  return {
    order: { ...merged.order, ...Object.fromEntries(decision) },
    parts: { ...merged.parts, budget: own.parts.budget },
  }
}

/** In which states an order can be written on, by step. */
export const openStates = { apply: [1, 2, 37, 4, 41], supply: [40, 42] }

/** An order as it is now. Saved after it has moved on, it would be back in the step. */
export async function presentRow({ id }: RepairOrder, step: string): Promise<RepairOrder> {
  const statusList = openStates[step as keyof typeof openStates]
  // It was listed when its form opened: a refusal doesn't say that it's gone.
  const rows = await loadAll(service.repair.listOrders, { queryType: 'apply', statusList }, 100, 1)
  const row = rows.find((one) => isSame(one.id, id))
  if (!row) throw new Refusal('单据状态已更新')
  return row
}

export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')

/** An order that nobody has written on yet. */
export async function newOrder(): Promise<RepairOrder> {
  // It can be written by hand, too.
  const parent = await service.dept.getParentDept().catch(() => undefined)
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
