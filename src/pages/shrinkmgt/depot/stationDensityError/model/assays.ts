/*
 * Brings deliveries that await an assay from the list to the page for the result, then sends that
 * result or takes it back. handOver builds the entries, upload adds the answers and the report's
 * files, and revoke works directly from the orders. Seals travel as one record for a whole plan,
 * fuel as one entry per order. The selection has to pass refusalOf first, because the seal record
 * takes its ordId from the first order.
 */
import { defineHandover } from '@/context'
import { orderStatus, type AbnormalityKind } from '@/pages/shrinkmgt/depot/model/abnormalities'
import { RequestError } from '@/request/errors'
import { service } from '@/service'
import type { AbnormalDeliveryOrder, FuelAssay } from '@/service/shrinkmgtapi/depotSeal'
import { useStore } from '@/store'

const { depotSeal } = service

/** The assay of one delivery whose seals were abnormal; "1" is yes in both answers. */
interface SealAnalysis {
  id: number | string
  deliveryNo: string
  assayFileName: string
  assayFilePath: string
  isNormal: string
  deliveryDate: string
  stationCode: string
  userId?: string
  cPConsistent?: string
}

/**
 * The keys also form the type of the handover, so a kind added here is accepted there as well.
 */
const fuelMethods = {
  density: { upload: depotSeal.assay, revoke: depotSeal.assayedCancel },
  appearance: { upload: depotSeal.assayA, revoke: depotSeal.assayedCancelA },
}

/** Deliveries to be assayed, on their way from the list to the page that takes the result. */
type AssayHandOver = {
  /** The seals were reported by a later station of a tanker for several. */
  isStationWarehouseFlag: boolean
} & (
  | { densityOrAppearance: 'seal'; resultObj: ReturnType<typeof sealRecord> }
  | { densityOrAppearance: keyof typeof fuelMethods; resultObj: FuelAssay[] }
)

export const awaitedAssay = defineHandover<AssayHandOver>('densityErrorTest')

interface AssayResult {
  /** "1" is yes in both answers. */
  cPConsistent: string
  /**
   * Goes out under this name for fuel, but as isNormal for seals.
   */
  assayResult: string
  photos: string
}

interface Chosen {
  kind: AbnormalityKind
  processType: string
}

/** Why the orders can't be dealt with together, if so. */
export function refusalOf(orders: AbnormalDeliveryOrder[], kind: AbnormalityKind) {
  if (!orders.length) return '请勾选配送单'
  // Seals are grouped by ordId, fuel by distribPlanCode; orders with plans A, A pass, while A, B
  // are refused.
  const plans = orders.map((order) => (kind === 'seal' ? order.ordId : order.distribPlanCode))
  // Gives false rather than a text when the orders share one plan, so the result is to be tested
  // for truth.
  return new Set(plans).size > 1 && '勾选的配送单不在同一个计划'
}

/**
 * The status may be text; "4" counts like 4.
 */
export const isAwaitingAssay = ({ status }: AbnormalDeliveryOrder) =>
  Number(status) === orderStatus.instructed

export function handOver(orders: AbnormalDeliveryOrder[], chosen: Chosen): AssayHandOver {
  // Determined now because the entries that travel no longer contain the station's record from
  // which it is read.
  const isStationWarehouseFlag = isFromLaterStation(orders)
  return chosen.kind === 'seal'
    ? { isStationWarehouseFlag, densityOrAppearance: 'seal', resultObj: sealRecord(orders, 9) }
    : {
        isStationWarehouseFlag,
        densityOrAppearance: chosen.kind,
        resultObj: fuelAssays(orders, chosen),
      }
}

export function upload(
  { isStationWarehouseFlag, densityOrAppearance: kind, resultObj }: AssayHandOver,
  { cPConsistent, assayResult, photos }: AssayResult,
) {
  // Spread after each entry further down, so the new files replace those that the order brought
  // along.
  const report = { assayFileName: '', assayFilePath: photos }
  if (kind !== 'seal') {
    // Fuel methods get "Y" or "N" here; whatever isn't "1", an empty answer included, becomes "N".
    const answers = { assayResult, cPConsistent: cPConsistent === '1' ? 'Y' : 'N' }
    return fuelMethods[kind].upload(resultObj.map((entry) => ({ ...entry, ...report, ...answers })))
  }
  // For seals the answers keep their "1" and "0", and the verdict is written twice: into each
  // delivery's analysis and into the record around them.
  const answers = { isNormal: assayResult, cPConsistent }
  const analysisData = resultObj.analysisData.map((entry) => ({ ...entry, ...report, ...answers }))
  const record = { ...resultObj, isNormal: assayResult, analysisData }
  return saveSealRecord(record, isStationWarehouseFlag)
}

/**
 * Nothing from the result page is needed: for seals, sealRecord supplies "0" as the verdict and
 * empty file fields, and operateType 10 in place of the 9 used for an upload.
 */
export async function revoke(orders: AbnormalDeliveryOrder[], chosen: Chosen) {
  if (chosen.kind === 'seal') {
    return saveSealRecord(sealRecord(orders, 10), isFromLaterStation(orders))
  }
  const answer = await fuelMethods[chosen.kind].revoke(fuelAssays(orders, chosen))
  // A refusal comes with the code of a success.
  if (answer.msg !== 'success') throw new RequestError(answer.msg)
  // Reached only with the message "success"; other answers have been turned into an error, so
  // callers can rely on the promise alone.
  return answer
}

/**
 * A single order that carries such a record decides for the whole selection.
 */
const isFromLaterStation = (orders: AbnormalDeliveryOrder[]) =>
  orders.some((order) => order.lotbSelossStationUnusualEntity)

/**
 * Absent files and results become empty text, whereas an assayResult of 0 stays "0", because only
 * null and undefined are replaced.
 */
const fuelAssays = (orders: AbnormalDeliveryOrder[], { kind, processType }: Chosen) =>
  orders.map((order): FuelAssay => ({
    id: order.id,
    distribDtlCode: order.distribDtlCode,
    assayFileName: order.assayFileName ?? '',
    assayFilePath: order.assayFilePath ?? '',
    assayResult: String(order.assayResult ?? ''),
    gasAbb: order.gasAbb,
    deliveryDate: order.deliveryDate,
    stationCode: order.stationCode,
    ...(kind === 'appearance' && { processType }),
  }))

/** Seals are judged for a whole plan, in one record. */
const sealRecord = (orders: AbnormalDeliveryOrder[], operateType: 9 | 10) => ({
  ordId: orders[0]!.ordId,
  unusualType: 1,
  curApproveUnit: 4,
  isNormal: '0',
  operateType,
  deliveryNo: orders.map(({ deliveryNo }) => deliveryNo).join(','),
  analysisData: orders.map(({ id, deliveryNo, deliveryDate, stationCode }): SealAnalysis => ({
    id,
    deliveryNo,
    assayFileName: '',
    assayFilePath: '',
    isNormal: '0',
    deliveryDate,
    stationCode,
    userId: useStore().user.info.userId,
  })),
})

/**
 * The analyses stay an array until this point, so that upload can still change single entries, and
 * are turned into JSON text just for the request.
 */
function saveSealRecord(record: ReturnType<typeof sealRecord>, fromLaterStation: boolean) {
  const body = { ...record, analysisData: JSON.stringify(record.analysisData) }
  return fromLaterStation
    ? depotSeal.stationunusualSaveUpdate({ ...body, messageType: 13 })
    : depotSeal.lotbselossunloadunusualSave(body)
}
