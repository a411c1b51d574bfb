import { BaseService, serviceDecorator, type Rows } from '@/request'
import type { Figure } from '@/utils/format'
import type { AppearanceReport, ReportQuery, SealAbnormalityRecord } from './depotSeal'

interface ByPlan {
  ordId: string
}

interface ByOrder extends ByPlan {
  deliveryNo: string
}

export interface CheckItem {
  id: Figure
  itemId: Figure
  itemName: string
  itemType: Figure
}

/** "1" where that side has ticked the item. */
export interface CheckRow {
  itemId: Figure
  isCheckedDriver?: Figure
  isCheckedStation?: Figure
}

interface CheckQuery extends ByPlan {
  itemType: number
  /** Delivery notes, joined by ",". */
  dlyOrdId?: string
}

type Checked = ByPlan & Omit<CheckItem, 'id'>

interface CheckedByDriver extends Checked {
  isCheckedDriver: 0 | 1
  createUserId: string
  driverId: string
  deliveryNo: string
}

interface CheckedByStation extends Checked {
  isCheckedStation: 0 | 1
}

/** One compartment's load with its delivery note. */
export interface DeliveryOrder {
  deliveryNo: string
  /** The station unloads it. */
  checked?: boolean
  /** "N": the quality department forbids to unload it. */
  isUnload?: string
  truckId: string
  compartmentId: Figure
  stationCode: string
  statShortName: string
  tankId: Figure
  gasName: string
  valuePlan?: Figure
  valueActu?: Figure
  deliveryDate?: string
  orgNo?: string
}

/** What the plan says of the same load. */
interface PlanLine {
  deliveryNo: string
  stationCode: string
  stationName: string
  termId: string
  termName: string
  driverId: string
  driverName: string
  carrierName: string
  termOutTs?: string
  truckId: string
  standardDensity?: Figure
}

/** All that the tanker brings to the station. */
export interface Delivery {
  lotbPlanDtlStaVoList?: DeliveryOrder[]
  lotbPlanDtlStaEntity2List?: PlanLine[]
  /** Names delivery notes that something is wrong with. */
  checkMsg?: string
}

/** Whether a tanker serves several stations ("Y"), and where it was before. */
export interface StationPlace {
  isStationWarehouse?: string
  isFirstStation?: string
  isLastStation?: string
  previousStationId?: string
  previousStationName?: string
}

export interface CapacityTank {
  tankId: Figure
  oilName: string
  /** Litres. */
  availableVolume?: Figure
  isSelected?: boolean
  /** "1": it has room for its load. */
  isNormalUnload?: Figure
  statId: string
}

/** Whether the station's tanks have room for what comes. */
export interface Capacity {
  /** "1": the station takes the fuel all the same. */
  isConfirm?: Figure
  returnMsg?: string
  /** A load runs into more than one tank. */
  isSplitTankUnload?: Figure
  planInfo?: { deliveryNo: string; isSplitTankUnload?: Figure }[]
  stationTankInfo?: CapacityTank[]
}

interface StepRecord {
  stepId: Figure
  /** "2": begun. */
  stepStatus: Figure
}

/** How the fuel comes to rest in the tanker, in minutes. */
export interface TankerSettling {
  leftTime?: Figure
  stableOilTime?: Figure
  beginStableOilTime?: string
  endStableOilTime?: string
}

interface TankQuery extends ByPlan {
  stationCode: string
  /** Delivery notes, joined by ",". */
  distribDtlCodes: string
}

/** How a load's fuel comes to rest in the station's tank. */
export interface TankSettling {
  deliveryNo: string
  tankId: Figure
  /** Set once the fuel is at rest. */
  stableOilState?: Figure
  beginStableOilTime?: string
  endStableOilTime?: string
  /** Seconds. */
  stableOilTime?: Figure
}

/** The seals with which the tanker left the depot. */
export interface LeadSeals {
  leadNo?: string
  /** References of the photos. */
  buildSealPicture?: string
}

/** The station's check of these seals. */
export interface SealCheck {
  /** "0": the seals are as they should be. */
  leadState?: Figure
  /** "Y": what was wrong has been dealt with. */
  isDone?: string
  /** "Y": an instruction was given, which the station can't change. */
  isProcessedFinish?: string
  /** "1" to unload, "2" not to. */
  dealStatus?: Figure
  lotbSelossUnloadUnusualEntity?: SealAbnormalityRecord
  /** The later decision: 7 to unload, 8 not to. */
  lotbSelossStationUnusualEntity?: { operateType?: Figure }
}

interface SealVerdict extends ByPlan {
  /** "1": the tanker serves several stations. */
  isBuild: '0' | '1'
  leadState: string
  leadNo: string
  buildSealPicture: string
}

export interface Decided {
  /** "Y" in order, "N" not. */
  qualityState?: string
  /** The quality department's instruction, "Y" to unload or "N" not to. */
  isStationUnload?: string
}

interface Measured {
  /** Degrees and kg/m³, as read. */
  apparentTempera?: Figure
  apparentStandard?: Figure
  /** The density at 20 °C that follows. */
  testVolum?: Figure
  /** "1" in order. */
  testVolumState?: Figure
  reviseDensity?: Figure
}

export type Density = Decided & Measured

interface Reading {
  apparentTempera: Figure
  apparentStandard: Figure
  /** What the density should be; null where that isn't known. */
  standardVolume: Figure | null
  orgNo: string | null
}

export interface DensityResult {
  testVolum?: Figure
  checkStatus: '正常' | '异常'
}

type MeasuredLoad = ByOrder & Measured & { standardVolume?: Figure; orgNo?: string }

/** When a load ran into its tank. */
export interface UnloadTime {
  distribDtlCode: string
  deliveryDate?: string
  deliveryEndTime?: string
  /** Minutes. */
  unloadOilTime?: Figure
}

interface UnloadStamp extends ByPlan {
  /** 1 the start, 2 the end. */
  unloadOilStat: 1 | 2
  createUserId: string
}

interface Violation {
  dataType: Figure
  updateTime: string
}

/** What the station will have received of one load, as its tanks say. */
export interface Receipt {
  deliveryDate?: string
  stationName?: string
  truckId: string
  deliveryNo: string
  stockInNumbers?: string
  oilName: string
  oilCode: string
  /** Litres as planned, as filled at the depot, as received, and what is missing. */
  valuePlan?: Figure
  valueActu?: Figure
  estimatePaidVolue?: Figure
  estimateLossVolue?: Figure
  /** Per mille. */
  estimateLossRate?: Figure
  isExceedLoss?: string
  isTruckTimeout?: string
  isRulesStrict?: string
  lpmvDetailList?: Violation[]
  /** "Y": both sides have to settle it on site. */
  isNeedExceedLossDeal?: string
  /** 1 the carrier, 2 the station. */
  responsibleType?: Figure
}

interface BySettlement extends ByPlan {
  stationCode?: string
  oilCode?: string
  deliveryNo?: string
}

interface Rest {
  beginStableOilTime?: string
  endStableOilTime?: string
}

interface GunEvent {
  oilgunNo: string
  action: string
  opTime: string
}

/** Millimetres and degrees, as the station has measured them by hand and as its gauge says. */
export interface TankReadings {
  testOilHeight?: Figure
  testOilTemp?: Figure
  actualOilHeight?: Figure
  actualOilTemp?: Figure
}

/** How far hand and gauge lie apart; "Y": too far. */
export interface TankComparison {
  oilHeightDiff?: Figure
  oilTempDiff?: Figure
  conclusion3?: string
}

export interface TankSettlement extends TankReadings, TankComparison {
  tankId: Figure
  oilName: string
  preStabilizeOilInfo?: Rest
  afterStabilizeOilInfo?: Rest
  /** Litres. */
  volumeInfo?: Partial<Record<'startVolume' | 'endVolume' | 'effInv' | 'stpInv', Figure>>
  /** How far hand and gauge may lie apart. */
  oilHeightRange?: Figure
  oilTempRange?: Figure
  isGunOperation?: string
  preTransactionList?: GunEvent[]
  afterTransactionList?: GunEvent[]
  isStationCollectOil?: string
  /** Why it wasn't: "Y" marks the reason. */
  stationCollectOilOp1?: string
  stationCollectOilOp2?: string
}

/** Litres that arrived, and that the station's books are put right to. */
export interface SettledVolumes {
  preVolume?: Figure
  origVolume?: Figure
}

/** What station and driver settle on site when too much of a load is missing. */
export interface Settlement extends SettledVolumes {
  lotbSceneConfirmEntityList?: TankSettlement[]
  isDriverConfirmed?: string
  /** "Y": the driver may agree without the readings. */
  theDriverCanConfirm?: string
  conclusion1?: string
  conclusion2?: string
  conclusion3?: string
  conclusion4?: string
  /** "Y": the carrier bears the loss. */
  conclusion5?: string
  isStationFault?: string
  imgUrl?: string
  appName?: string
}

/** The seals that a station puts on for the way to the next one. */
export interface StationSealing {
  sealNumber?: string
  sealImgPath?: string
  /** "1": the driver agrees. */
  isConfirmDriver?: Figure
  /** "1": the driver has turned them down. */
  isCancelDriver?: Figure
}

interface SavedSealing extends ByPlan, StationSealing {
  createUserId: string
  stationCode?: string
  stationName?: string
  driverId?: string
  driverName?: string
  sealImgName: string
  sealType: number
  truckId?: string
}

/** Seals for the emptied tanker's way back. */
export interface ReturnSeal {
  sealNo?: string
  sealPicturePath?: string
}

interface SavedReturnSeal extends ReturnSeal {
  sealPictureName: string
  truckId?: string
  deliveryNos: string
}

type SavedAppearance = AppearanceReport & ReportQuery

/** The steps of unloading a tanker, for stations and drivers. */
export default serviceDecorator(
  { namespace: 'unload', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    getCheckItemList = this.post<Record<'current' | 'size', Figure>, Rows<CheckItem> | undefined>(
      '/lotbselossunloadcheck/itemList',
    )
    getCheckList = this.post<CheckQuery, CheckRow[] | undefined>('/lotbselossunloadcheck/list')
    saveCheckitemList = this.post<CheckedByDriver[]>('/lotbselossunloadcheck/save')
    updateCheckitemList = this.post<CheckedByStation[]>('/lotbselossunloadcheck/updateOilStation')

    deliveryOrderCheck = this.post<ByPlan, Delivery | undefined>(
      '/lotbplandtlsta/deliveryOrderCheck',
    )
    getIsStationWarehouse = this.post<
      ByPlan & Partial<Record<'termOutTs' | 'stationCode' | 'deliveryDate' | 'truckId', string>>,
      StationPlace | undefined
    >('/lotbplandtlsta/getIsStationWarehouse')
    getTankAvailableVolumeCheck = this.post<ByPlan, Capacity | undefined>(
      '/lotbplandtlsta/tankAvailableVolumeCheck',
    )
    densityEarlyWarning = this.post<ByPlan & { token: string }>(
      '/lotbplandtlsta/densityEarlyWarning',
    )
    isDeliveryOrderCheckDone = this.post<ByPlan, Delivery | undefined>(
      '/lotbplandtlsta/isDeliveryOrderCheckDone',
    )
    saveDeliveryOrderCheck = this.post<ByPlan & { appDeliveryOrderCheckReponseDto: Delivery }>(
      '/lotbplandtlsta/saveDeliveryOrderCheck',
    )

    getStepStatus = this.post<
      ByPlan & { stepId: string },
      { lotbSelossUnloadStepRecEntityList?: StepRecord[] } | undefined
    >('/lotbselossunloadsteprec/listAll')
    saveStepStatus = this.post<ByPlan & StepRecord & { stepData: string }>(
      '/lotbselossunloadsteprec/save',
    )

    ifReceiverOilByHandRequest = this.post('/lotbselosshandrecswitch/listAll')
    isHande = this.post('/lotbselosshandrecswitch/isHande')

    getTankStableOilLeftTime = this.post<ByPlan, TankerSettling | undefined>(
      '/lotbselossinsidetanker/getTankStableOilLeftTime',
    )
    lotbselossinsidetankerSave = this.post<ByPlan>('/lotbselossinsidetanker/save')

    getSelossleadcheck = this.post<ByPlan, SealCheck[] | undefined>('/lotbselossleadcheck/list')
    getSealingList = this.post<ByPlan, LeadSeals | undefined>(
      '/lotbselossleadcheck/getLeadImgAndNumber',
    )
    selossleadcheckSave = this.post<SealVerdict>('/lotbselossleadcheck/save')

    getAppearQualaccept = this.post<ByOrder & { processType: string }, Decided | undefined>(
      '/lotbselossappearqualaccept/getAppearQualaccept',
    )
    lotbselossappearqualacceptSave = this.post<SavedAppearance>('/lotbselossappearqualaccept/save')
    submitA = this.post<SavedAppearance>('/lotbselossappearqualaccept/submit')
    cancelA = this.post<SavedAppearance>('/lotbselossappearqualaccept/cancel')

    getStandardDensity = this.post<ByOrder, Density | undefined>(
      '/lotbselossstandardtest/getStandardDensity',
    )
    qualityCheck = this.post<Reading, DensityResult | undefined>(
      '/lotbselossstandardtest/qualityCheck',
    )
    lotbselossstandardtestSave = this.post<MeasuredLoad>('/lotbselossstandardtest/save')

    getGrtankOil = this.post<TankQuery, TankSettling[] | undefined>(
      '/lotbselossgrtankoil/getGrtankOil',
    )
    getGrtankOilSave = this.post<TankQuery>('/lotbselossgrtankoil/save')

    lotbselossunloadtimingList = this.post<
      ByPlan & { distribDtlCodes: string },
      UnloadTime[] | undefined,
      { unloadTiming?: UnloadTime[] }
    >('/lotbselossunloadtiming/queryUnloadTiming')
    lotbselossunloadtimingSave = this.post<UnloadStamp>('/lotbselossunloadtiming/save')
    lotbselossunloadtimingEnd = this.post<UnloadStamp>('/lotbselossunloadtiming/end')

    getSceneConfirm = this.post<BySettlement, Settlement | undefined>(
      '/lotbsceneconfirm/getSceneConfirm',
    )
    getSelossDamageJudgInfo = this.post<BySettlement, SettledVolumes | undefined>(
      '/lotbsceneconfirm/getSelossDamageJudgInfo',
    )
    checkOilHeightAndTemp = this.post<TankReadings, TankComparison | undefined>(
      '/lotbsceneconfirm/checkOilHeightAndTemp',
    )
    lotbsceneconfirmSave = this.post<Settlement>('/lotbsceneconfirm/save')

    lotbselossstationsealingListAll = this.post<
      ByPlan & { sealType: number },
      StationSealing[] | undefined
    >('/lotbselossstationsealing/listAll')
    lotbselossstationsealingSave = this.post<SavedSealing>('/lotbselossstationsealing/save')

    getBackhaulSeal = this.post<
      { plateNumber?: string; deliveryNos: string },
      ReturnSeal[] | undefined
    >('/hgyseal/getBackhaulSeal')
    saveBackhaulSeal = this.post<SavedReturnSeal>('/hgyseal/saveBackhaulSeal')

    /** Anything in the answer: the driver has confirmed what arrived. */
    getJudgconfirm = this.post<ByPlan, object | undefined>('/stationConfirm/info')
    judgconfirmSave = this.post<ByPlan>('/stationConfirm/save')

    receiverOilByHandListAll = this.post('/lotbselossunloadmanurece/listAll')
    receiverOilByHandlistDetail = this.post('/lotbselossditnetrece/listAll')
    getGrtankOilAfter = this.post<TankQuery, TankSettling[] | undefined>(
      '/lotbselossgrtankoil/getGrtankOil/after',
    )
    getPreReceiveingOilInfoList = this.post<ByPlan, Receipt[] | undefined>(
      '/lotbselossdamagejudginfo/listAll',
    )
    lotbselossinvokerecList = this.post('/lotbselossinvokerec/list')
    invokeEnterpriseWxInterface = this.post('/commonController/invokeEnterpriseWxInterface')
    getPlanDriverDetail = this.post('/optimizationWay/lotbpsplanstat/driverInfo')
  },
)
