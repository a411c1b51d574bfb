/*
 * Settles what happens to ticked abnormal orders. refusalOf gives the first reason against a
 * decision, and sendDecision chooses the call by the kind of abnormality. Orders with abnormal
 * seals are merged into one body, while those with abnormal fuel go out as an array with one entry
 * each. sendDecision repeats none of the checks, so refusalOf has to be asked before it.
 */
import { orderStatus, type AbnormalityKind } from '@/pages/shrinkmgt/depot/model/abnormalities'
import { service } from '@/service'
import type { AbnormalDeliveryOrder } from '@/service/shrinkmgtapi/depotSeal'

const { depotSeal } = service

/** What is decided about abnormal orders, and what a decision on seals writes into their record. */
export const decisions = {
  assayed: {
    text: '化验指令下发',
    question: '下发化验？',
    success: '下发成功',
    seals: { operateType: 6, dealResultQualitySafety: 3 },
  },
  assayedCancel: {
    text: '撤销下发指令',
    question: '化验指令撤回？',
    success: '撤回成功',
    seals: { operateType: 11 },
  },
  doNotunload: {
    text: '不接卸',
    question: '下发‘不接卸’指令？',
    success: '提交不接卸成功',
    seals: { operateType: 8, dealResultQualitySafety: 2 },
  },
  unload: {
    text: '接卸',
    question: '下发‘接卸’指令？',
    success: '提交接卸成功',
    seals: { operateType: 7, dealResultQualitySafety: 1 },
  },
} as const
/**
 * Each kind in fuelMethods is indexed by these keys too, so a further decision needs a method
 * there for appearance as well as density.
 */
export type AbnormalityAction = keyof typeof decisions

export interface Handling {
  kind: AbnormalityKind
  processType: string
  curApproveUnit: number
  /** "1" the fuel was stolen, "0" it wasn't. */
  theft: string
  description: string
}

/** Everybody needs to know of a theft but for how fuel looks. */
export const asksForTheft = ({ kind }: Pick<Handling, 'kind'>) => kind !== 'appearance'

/**
 * A Set keeps the order of first appearance: "a", "b", "a" becomes "a", "b".
 */
const distinct = (values: string[]) => [...new Set(values)]
export const deliveriesOf = (orders: AbnormalDeliveryOrder[]) =>
  distinct(orders.map(({ deliveryNo }) => deliveryNo)).join(',')
/**
 * Several deliveries can share one ordId; more than one distinct value bars a decision on seals.
 */
const plansOf = (orders: AbnormalDeliveryOrder[]) => distinct(orders.map(({ ordId }) => ordId))

/** Why the orders can't be decided so, if so. */
export function refusalOf(
  action: AbnormalityAction,
  orders: AbnormalDeliveryOrder[],
  handling: Handling,
) {
  const { kind, theft, description } = handling
  // True as soon as one order has a different status, so a mixed selection is refused as a whole.
  // Number makes "4" equal to 4.
  const others = (status: number) => orders.some((order) => Number(order.status) !== status)
  const waiting = kind === 'seal' ? orderStatus.saved : orderStatus.submitted
  // The order is that of precedence, as one message is given at a time. With nothing ticked and no
  // description, the user is told about the missing orders first.
  const checks: [fails: boolean, message: string][] = [
    [!orders.length, '请勾选配送单'],
    [action === 'assayed' && others(waiting), '“待处理”才能进行化验指令下发'],
    [action === 'assayedCancel' && others(orderStatus.instructed), '“待化验”才能进行撤销下发指令'],
    [kind === 'seal' && plansOf(orders).length > 1, '勾选的配送单不在同一个计划'],
    [asksForTheft(handling) && !theft, '请选择偷盗油标识'],
    [action !== 'assayedCancel' && !description, '请填写描述信息'],
  ]
  // Gives undefined when no check fails, which means that the decision may be sent.
  return checks.find(([fails]) => fails)?.[1]
}

export const sendDecision = (
  action: AbnormalityAction,
  orders: AbnormalDeliveryOrder[],
  handling: Handling,
) =>
  handling.kind === 'seal'
    ? decideOnSeals(action, orders, handling)
    : fuelMethods[handling.kind][action](orders.map((order) => fuelBody(action, order, handling)))

/** Seals are decided on for the whole plan, in the record of whoever reported them. */
function decideOnSeals(
  action: AbnormalityAction,
  orders: AbnormalDeliveryOrder[],
  { curApproveUnit, theft, description }: Handling,
) {
  // One order with a record from a later station is enough to send the whole selection to that
  // record's method.
  const byLaterStation = orders.some((order) => order.lotbSelossStationUnusualEntity)
  // The spread brings the operateType of the decision and, except for a withdrawn assay,
  // dealResultQualitySafety: unload adds 7 and 1, assayedCancel just 11.
  const body = {
    ordId: plansOf(orders).join(','),
    deliveryNo: deliveriesOf(orders),
    unusualType: 1,
    curApproveUnit,
    ...decisions[action].seals,
    ...(isFinal(action) && { stealOil: theft }),
    issueInstructionDesc: description,
    isForceOpt: 1,
  }
  if (!byLaterStation) return depotSeal.lotbselossunloadunusualSave(body)
  // Withdrawing an assay resets dealResultQualitySafety to 0 here. The 0 survives the spread of
  // the body because assayedCancel puts no such field there.
  return depotSeal.stationunusualSaveUpdate({
    ...(action === 'assayedCancel' && { dealResultQualitySafety: 0 }),
    ...body,
    messageType: 10,
  })
}

/**
 * Unloading and refusing to unload end the matter; the answer about theft is sent with these two
 * alone.
 */
const isFinal = (action: AbnormalityAction) => action === 'unload' || action === 'doNotunload'

/**
 * Both kinds offer the same four decisions through separate methods, which take the same array of
 * bodies.
 */
const fuelMethods = {
  appearance: {
    assayed: depotSeal.issueInstructionA,
    assayedCancel: depotSeal.cancelAssayedInstrA,
    doNotunload: depotSeal.doNotunloadA,
    unload: depotSeal.unloadA,
  },
  density: {
    assayed: depotSeal.issueInstruction,
    assayedCancel: depotSeal.cancelAssayedInstr,
    doNotunload: depotSeal.doNotunload,
    unload: depotSeal.unload,
  },
}

function fuelBody(
  action: AbnormalityAction,
  { id, deliveryNo, oilName, deliveryDate, stationCode }: AbnormalDeliveryOrder,
  { kind, processType, theft, description }: Handling,
) {
  // A withdrawn assay is identified by the id alone, plus processType for appearance; the other
  // decisions also send the description and the delivery's data.
  return {
    id,
    ...(action !== 'assayedCancel' && {
      deliveryNo,
      issueInstructionDesc: description,
      oilName,
      deliveryDate,
      stationCode,
    }),
    ...(isFinal(action) && { stealOil: theft }),
    ...(kind === 'appearance' && { processType }),
  }
}
