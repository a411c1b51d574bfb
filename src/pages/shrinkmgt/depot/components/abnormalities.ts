import { checkPerm } from '@/context'
import { useStore } from '@/store'

/** What can be wrong with a delivery: its seals, how its fuel looks, its density. */
export type AbnormalityKind = 'seal' | 'appearance' | 'density'

export const abnormalityKinds: { value: AbnormalityKind; label: string }[] = [
  { value: 'seal', label: '铅封异常' },
  { value: 'appearance', label: '外观质量异常' },
  { value: 'density', label: '密度异常' },
]

/** Who had the fuel's looks examined. */
export const processTypes = [
  { value: '1', label: '加油站质量异常送检' },
  { value: '2', label: '车辆稽查质量异常送检' },
]

/** How far an abnormal order has come; seals wait for their handling as 1, fuel as 2. */
export const orderStatus = { saved: 1, submitted: 2, instructed: 4, assayed: 5 } as const

/** Numbers of those who handle an abnormality. Who has several roles acts in the first of them. */
export const units = { station: 0, office: 1, sendOil: 2, province: 3 } as const

export const permissions = {
  office: 'shrinkmgt:app:sealError:storageBussinessOffice',
  sendOil: 'shrinkmgt:app:sealError:storageSendOil',
  province: 'shrinkmgt:app:sealError:lossManager',
}

/** In which roles the user handles abnormalities; no unit where there is none. */
export function resolveAbnormalityRole() {
  const roles = [
    { code: 'role_station', unit: units.station, held: useStore().user.info.orgType === '80' },
    {
      code: 'role_terminal_send_oil',
      unit: units.sendOil,
      held: checkPerm(permissions.sendOil),
    },
    { code: 'app_oilstock', unit: units.office, held: checkPerm(permissions.office) },
    { code: 'province_zac', unit: units.province, held: checkPerm(permissions.province) },
  ].filter(({ held }) => held)

  return {
    codes: roles.map(({ code }) => code),
    unit: roles.map(({ unit }) => unit).sort()[0],
  }
}

type Code = number | string | null

/** What a station reports of a delivery's seals, and how depot and province deal with it. */
export interface SealAbnormalityRecord {
  ordId?: string
  stationId?: string
  stationName?: string
  /** Items by code, joined by ",". */
  itemIdReport?: string | null
  imgPath?: string | null
  unusualDes?: string | null
  stationDescPrevious?: string | null
  /** The depot's answers as JSON text. */
  itemIdConfirm?: string | null
  opinionDes?: string | null
  opinionDesTransport?: string | null
  /** 1 where the party may still work on its part. */
  isCanCancelOilStation?: Code
  isCanCancelOilStore?: Code
  isCanCancelOilTansport?: Code
  /** 3 saved, 1 handed in. */
  dealResultOilStation?: Code
  dealResultDepot?: Code
  dealResultTransport?: Code
  /** 1 unload, 2 don't. */
  dealResultQualitySafety?: Code
  issueInstructionDesc?: string | null
  stealOil?: Code
  /** The assays as JSON text, and whether the fuel passed them. */
  analysisData?: string | null
  isNormal?: Code
}

export interface DensityTestRecord {
  apparentTempera?: Code
  apparentStandard?: Code
  standardVolume?: Code
  testVolum?: Code
  testVolumState?: Code
  reviseDensity?: Code
}

export interface AppearanceCheckRecord {
  unnormalInfo1?: string
  unnormalInfo2?: string
  unnormalInfo3?: string
  unnormalDesc?: string | null
  imgPath?: string | null
}

/** Rules of the road that a tanker broke, by code, joined by ",". */
export interface RouteViolationRecord {
  dataType?: string | null
}

/** One delivery order with which something is wrong. */
export interface AbnormalDeliveryOrder {
  id: number | string
  ordId: string
  /** The plan, as lists of abnormal fuel name it. */
  distribPlanCode?: string
  deliveryNo: string
  distribDtlCode?: string
  dlyOrdId?: string
  status: Code
  statusInfo?: string
  storageName: string
  stationName: string
  stationCode: string
  truckId: string
  compartmentId: number | string
  tankId?: string
  oilName: string
  gasAbb?: string
  valueActu?: number | string
  deliveryDate: string
  termOutTs?: string
  statEntTs?: string
  /** "Y" or not. */
  isStationUnload?: string | null
  /** "1" or not. */
  assayResult?: Code
  assayFileName?: string | null
  assayFilePath?: string | null
  errorDetails?: string | null
  issueInstructionDesc?: string | null
  brokenImgPath?: string | null
  overdueImgPath?: string | null
  /** Reported by a later station of a tanker for several, or by the one that unloads. */
  lotbSelossStationUnusualEntity?: SealAbnormalityRecord | null
  lotbSelossUnloadUnusualEntity?: SealAbnormalityRecord | null
  lotbSelossStandardTestEntity?: DensityTestRecord | null
  lotbSelossAppearQualaccept?: AppearanceCheckRecord | null
  lotbPlanMonitorViolationsEntity?: RouteViolationRecord | null
}
