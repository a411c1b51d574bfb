import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

export interface TripCompartment {
  compartmentId: Figure
  gasName: string
  valueActu?: Figure
  /** The station's tank. */
  tankId?: string
  tankName?: string
  /** Where the tanker was filled. */
  cranePosName?: string
}

export interface DeliveryOrderLine {
  ordId: string
  deliveryNo: string
  deliveryTypeName: string
  statNameAbb: string
  compartment: TripCompartment[]
  dispatchTime?: string
  /** When it left the depot, and is due at the station. */
  termOutTs?: string
  planExecuteDate?: string
}

/** One trip of a tanker that leaves the depot. */
export interface DepotTripRow {
  deliveryDateStr: string
  truckId: string
  driverName: string
  phonenum: string
  trip: string
  /** Orders of one delivery plan stand next to each other. */
  ord: DeliveryOrderLine[]
}

interface TripQuery {
  deliveryDate: string
  stationCode: string
  oilCode: string
  storageCode: string
  truckId: string
  deliveryTypeId: string
}

/** Seals handed out for a tanker's trip. */
export interface SealIssueRecord {
  /** All in one text, as in every record of seals. */
  sealNumber?: string
  remark?: string
  /** "0" saved, "1" handed out, "-1" taken back. */
  dataState: Figure
}

interface SealIssueQuery {
  truckId: string
  trip: string
  deliveryDate: string
  issueType: string
  dataState?: string
  useSystem?: string
}

interface SavedSealIssue extends SealIssueRecord {
  planOrdIds: string
  dlyOrdId: string
  createUserId: string
  stationId: string
  stationName: string
  issueType: string
  useSystem: string
}

/** Seals put on a tanker when it left the depot. */
export interface SealingRecord {
  sealNumber?: string
  dlyOrdId?: string
  remark?: string
  /** Photos of the seals, and of the papers that go with the tanker. */
  sealImgPath?: string
  vsoovImgPath?: string
}

interface SavedSealing extends Omit<SealingRecord, 'dlyOrdId'> {
  planOrdIds: string
  deliveryNos: string
  createUserId: string
  sealImgName: string
  vsoovImgName: string
  sealType: string
  useSystem: string
}

interface SealRejection {
  planOrdIds: string
  sealType: string
  /** "1" damaged, "2" not to be read. */
  type: string
  sealNumber: string
  overruleRemark: string
  useSystem: string
}

export interface SealedDelivery {
  deliveryDate: string
  driverName: string
  deliveryNo: string
  stationName: string
  compartmentId: Figure
  oilName: string
  valuePlan: Figure
  splitId: string
  /** When it left the depot, and when the station had received it. */
  termOutTs?: string
  statExpTs?: string
}

/** A tanker's seals: the depot's own ("1"), those put on at a station ("2") or for the way back ("9"). */
export interface LeadSealRecord {
  truckId: string
  sealNumber: string
  sealImgPath?: string
  sealType: string
  deliveryInfoDomain?: SealedDelivery[]
}

interface LeadSealQuery {
  deliveryDate: string
  stationCode: string
  truckId: string
  sealNumber: string
  orgNo: string
  storageCode: string
}

/** What a station reports of a delivery's seals, and how depot and province deal with it. */
export interface SealAbnormalityRecord {
  ordId?: string
  stationId?: string
  stationName?: string
  /** Items by code, joined by ",". */
  itemIdReport?: Figure
  imgPath?: string
  unusualDes?: string
  stationDescPrevious?: string
  /** The depot's answers as JSON text. */
  itemIdConfirm?: string
  opinionDes?: string
  opinionDesTransport?: string
  /** 1 where the party may still work on its part. */
  isCanCancelOilStation?: Figure
  isCanCancelOilStore?: Figure
  isCanCancelOilTansport?: Figure
  /** 3 saved, 1 handed in. */
  dealResultOilStation?: Figure
  dealResultDepot?: Figure
  dealResultTransport?: Figure
  /** 1 unload, 2 don't. */
  dealResultQualitySafety?: Figure
  issueInstructionDesc?: string
  stealOil?: Figure
  /** The assays as JSON text, and whether the fuel passed them. */
  analysisData?: string
  isNormal?: Figure
}

export interface SavedSealAbnormality extends SealAbnormalityRecord {
  ordId: string
  curApproveUnit: number
  operateType: number
  unusualType: number
  /** Delivery notes, joined by ",". */
  deliveryNo?: string
  messageType?: number
  isForceOpt?: number
  createUserId?: string
  stationCode?: string
  itemNameReport?: string
  imgName?: string
  dealUserIdDepot?: string
  dealUserIdTransport?: string
  stationIdPrevious?: string
  stationNamePrevious?: string
}

/** A plan's seals with what was reported about them. */
export interface SealListing {
  lotbSelossSealIssueEntityList?: { sealNumber: string }[]
  lotbSelossStationSealingEntityList?: SealingRecord[]
  lotbSelossUnloadUnusualEntityList?: SealAbnormalityRecord[]
  lotbSelossStationUnusualEntityList?: SealAbnormalityRecord[]
}

/** A station's density test. */
export interface DensityTestRecord {
  /** Degrees and kg/m³, as read. */
  apparentTempera?: Figure
  apparentStandard?: Figure
  /** What the density should be, and what it is at 20 °C. */
  standardVolume?: Figure
  testVolum?: Figure
  /** 1 in order, 2 not. */
  testVolumState?: Figure
  reviseDensity?: Figure
}

/** How fuel looks at the station: "Y" for what was found. */
export interface AppearanceCheckRecord {
  /** Much water, a strange colour, something else. */
  unnormalInfo1?: string
  unnormalInfo2?: string
  unnormalInfo3?: string
  unnormalDesc?: string
  imgPath?: string
}

/** Rules of the road that a tanker broke, by code, joined by ",". */
export interface RouteViolationRecord {
  dataType?: Figure
}

/** One delivery order with which something is wrong. */
export interface AbnormalDeliveryOrder {
  id: Figure
  ordId: string
  /** The plan, as lists of abnormal fuel name it. */
  distribPlanCode?: string
  deliveryNo: string
  distribDtlCode?: string
  dlyOrdId?: string
  status?: Figure
  statusInfo?: string
  storageName: string
  stationName: string
  stationCode: string
  truckId: string
  compartmentId: Figure
  tankId?: string
  oilName: string
  gasAbb?: string
  valueActu?: Figure
  deliveryDate: string
  termOutTs?: string
  statEntTs?: string
  /** "Y" or not. */
  isStationUnload?: string
  /** "1" or not. */
  assayResult?: Figure
  assayFileName?: string
  assayFilePath?: string
  errorDetails?: string
  issueInstructionDesc?: string
  brokenImgPath?: string
  overdueImgPath?: string
  /** Reported by a later station of a tanker for several, or by the one that unloads. */
  lotbSelossStationUnusualEntity?: SealAbnormalityRecord
  lotbSelossUnloadUnusualEntity?: SealAbnormalityRecord
  lotbSelossStandardTestEntity?: DensityTestRecord
  lotbSelossAppearQualaccept?: AppearanceCheckRecord
  lotbPlanMonitorViolationsEntity?: RouteViolationRecord
}

interface AbnormalQuery {
  stationCode: string
  deliveryDate: string
  oilCode: string
  storageCode: string
  /** Who had the fuel's looks examined. */
  processType?: string
  dealResultOilStation?: number
  isHandle?: string
  isAnalysis?: string
  roleCode?: string
}

interface FuelDecision {
  id: Figure
  deliveryNo?: string
  issueInstructionDesc?: string
  oilName?: string
  deliveryDate?: string
  stationCode?: string
  stealOil?: string
  processType?: string
}

/** The assay of one compartment's fuel. */
export interface FuelAssay {
  id: Figure
  distribDtlCode?: string
  assayFileName: string
  assayFilePath: string
  /** "1" passed, "0" failed. */
  assayResult: string
  gasAbb?: string
  deliveryDate: string
  stationCode: string
  processType?: string
  /** "Y" or "N": oil and compartment are those of the delivery order. */
  cPConsistent?: string
}

export interface ReportQuery {
  ordId: string
  deliveryNo: string
  processType?: string
}

/** A station's own report with what the back end allows: 1 yes. */
export interface StoredReport {
  id?: Figure
  canCancel?: Figure
  canSave?: Figure
  canSubmit?: Figure
}

/** A station's report of how its fuel looks; it says no more than "Y" where nothing is wrong. */
export interface AppearanceReport extends StoredReport, AppearanceCheckRecord {
  qualityState?: 'Y' | 'N'
  isStationAssay?: string
  isStationUnload?: string
  unnormalInfo?: string[]
  imgName?: string
}

export interface MeteringInstrument {
  meteringCode: string
  /** The last day of its verification. */
  validDate?: string
  outCode?: string
  /** Lower and upper bound, joined by "~". */
  measuringInterval?: string
}

/** A station's report of a density, and whether its density meter (1) or thermometer (2) is to blame. */
export interface DensityErrorCheck extends StoredReport {
  densityList?: MeteringInstrument[]
  tempList?: MeteringInstrument[]
  densityMeteringCode?: string
  tempMeteringCode?: string
  lotbSelossStandardTestEntity?: DensityTestRecord
  /** "1" yes, "0" no, for each instrument and for both. */
  isInstrumentBadUse1?: Figure
  isInstrumentBadUse2?: Figure
  isInstrumentBadUse?: Figure
  isInstrumentOverdue1?: Figure
  isInstrumentOverdue2?: Figure
  isInstrumentOverdue?: Figure
  isInstrumentBroken1?: Figure
  isInstrumentBroken2?: Figure
  isInstrumentBroken?: Figure
  brokenImgPath?: string
  brokenImgName?: string
  overdueImgPath?: string
  overdueImgName?: string
  errorDetails?: string
  updateTime?: string
}

/** A notice of fuel that comes to a depot, or one metering of it. Quantities are tonnes. */
export interface StorageMeasurementRow {
  id?: Figure
  inNoticeNumber: string
  transportWay: string
  arriveEntityDepotName: string
  deliveryEmployerName: string
  oilName: string
  oilCode: string
  /** When it was sent off, and when it was metered. */
  deliveryDay?: string
  updateTime?: string
  /** "0" received in part, "1" whole. */
  vStoInNoticeState?: Figure
  /** Cars and quantity: announced, received, still to come. */
  vehiclesAmount?: Figure
  storageCarsNum?: Figure
  residualCarsNum?: Figure
  informAmount?: Figure
  storageVolume?: Figure
  residualVolume?: Figure
  thisStorageVolume?: Figure
  storageCode?: string
}

interface MeteringQuery {
  /** "0" notices still to be received, "1" meterings. */
  noticeState: string
  transportWay: string
  deliveryDay: string
  oilCode: string
  storageCode: string
}

/** What was metered, and what was still to come before. */
export interface Metering {
  inNoticeNumber?: string
  inAcceptNumber?: string
  oilCode?: string
  vStoInNoticeState?: Figure
  vehiclesAmount?: Figure
  thisStorageCarsNum?: Figure
  thisResidualCarsNum?: Figure
  informAmount?: Figure
  thisStorageVolume?: Figure
  thisResidualVolume?: Figure
  lossAmount?: Figure
  surplusAmount?: Figure
  imgPath?: string
}

interface SavedMetering extends Metering {
  imgName: string
  noticeState?: Figure
  deliveryDay: string
  storageCode: string
  transportWay: string
}

/** Depot seals, what went wrong with them, and metering. A final A: appearance, not density. */
export default serviceDecorator(
  { namespace: 'depotSeal', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    private orders(path: string) {
      return this.post<CurrentPage<AbnormalQuery>, Rows<AbnormalDeliveryOrder> | undefined>(path)
    }
    private decision(path: string) {
      return this.post<FuelDecision[]>(path)
    }

    queryDepotLeadSealList = this.post<
      CurrentPage<LeadSealQuery>,
      Rows<LeadSealRecord> | undefined
    >('/lotbselossstationsealing/queryDepotLeadSealList')
    getOilGrantSealDetail = this.post<
      { deliveryDate?: string; splitId?: string; truckId?: string },
      unknown,
      { depotLeadSealDetail?: LeadSealRecord[] }
    >('/lotbselossstationsealing/queryDepotLeadSealDetail')
    /** Carries the record's fields, or the whole record in one of them. */
    getSealingInfoByPlanOrdIds = this.post<
      { planOrdIds: string },
      (SealingRecord & { lotbSelossStationSealingEntity?: SealingRecord }) | undefined
    >('/lotbselossstationsealing/getSealingInfoByPlanOrdIds')
    lotbselossstationsealingSave = this.post<SavedSealing>('/lotbselossstationsealing/save')
    rejectSeal = this.post<SealRejection>('/lotbselossstationsealing/overrule')

    listBySealIssue = this.post<
      CurrentPage<TripQuery & { isIssued: string }>,
      Rows<DepotTripRow> | undefined
    >('/lotbplandtlsta/listBySealIssue')
    getOilDepotSealingList = this.post<
      CurrentPage<TripQuery & { isSealing: string; useSystem: string }>,
      Rows<DepotTripRow> | undefined
    >('/lotbplandtlsta/listBySealingNew')
    getSealHandle = this.orders('/lotbplandtlsta/listBySealingUnusualHandle')
    getAssayedS = this.orders('/lotbplandtlsta/listBySealingUnusualAnalysis')

    getSealIssueInfo = this.post<SealIssueQuery, SealIssueRecord | undefined>(
      '/lotbselosssealissue/getSealIssueInfo',
    )
    saveSealIssueInfo = this.post<SavedSealIssue>('/lotbselosssealissue/save')

    stationunusualSaveUpdate = this.post<SavedSealAbnormality>('/lotbselossstationunusual/update')
    stationunusualList = this.post<{ ordId: string; unusualType: number }, SealListing | undefined>(
      '/lotbselossstationunusual/listAll',
    )
    stationunusualSave = this.post<SavedSealAbnormality>('/lotbselossstationunusual/save')

    lotbselossunloadunusualSave = this.post<SavedSealAbnormality>('/lotbselossunloadunusual/save')
    lotbselossunloadunusualListAll = this.post<
      { ordId: string; unusualType: number },
      SealListing | undefined
    >('/lotbselossunloadunusual/listAll')

    issueInstructionA = this.decision('/lotbselossappearqualaccept/issueInstruction')
    cancelAssayedInstrA = this.decision('/lotbselossappearqualaccept/cancelAssayedInstr')
    doNotunloadA = this.decision('/lotbselossappearqualaccept/doNotunload')
    unloadA = this.decision('/lotbselossappearqualaccept/unload')
    getNotHandleA = this.orders('/lotbselossappearqualaccept/getNotHandle')
    getHandledA = this.orders('/lotbselossappearqualaccept/getHandled')
    getNotAssayA = this.orders('/lotbselossappearqualaccept/getNotAssay')
    getAssayedA = this.orders('/lotbselossappearqualaccept/getAssayed')
    assayA = this.post<FuelAssay[]>('/lotbselossappearqualaccept/assay')
    assayedCancelA = this.post<FuelAssay[]>('/lotbselossappearqualaccept/assayedCancel')
    save2 = this.post('/lotbselossappearqualaccept/save2')
    submit2 = this.post('/lotbselossappearqualaccept/submit2')
    cancel2 = this.post('/lotbselossappearqualaccept/cancel2')
    handleA = this.post<ReportQuery, AppearanceReport | undefined>(
      '/lotbselossappearqualaccept/handle',
    )

    issueInstruction = this.decision('/lotbselossdensityunnormal/issueInstruction')
    cancelAssayedInstr = this.decision('/lotbselossdensityunnormal/cancelAssayedInstr')
    doNotunload = this.decision('/lotbselossdensityunnormal/doNotunload')
    unload = this.decision('/lotbselossdensityunnormal/unload')
    getNotHandle = this.orders('/lotbselossdensityunnormal/getNotHandle')
    getHandled = this.orders('/lotbselossdensityunnormal/getHandled')
    getNotAssay = this.orders('/lotbselossdensityunnormal/getNotAssay')
    getAssayed = this.orders('/lotbselossdensityunnormal/getAssayed')
    assay = this.post<FuelAssay[]>('/lotbselossdensityunnormal/assay')
    assayedCancel = this.post<FuelAssay[]>('/lotbselossdensityunnormal/assayedCancel')
    handleDensityError = this.post<ReportQuery, DensityErrorCheck | undefined>(
      '/lotbselossdensityunnormal/handle',
    )
    saveDensityError = this.post<DensityErrorCheck & ReportQuery>('/lotbselossdensityunnormal/save')
    submitDensityError = this.post<DensityErrorCheck & ReportQuery>(
      '/lotbselossdensityunnormal/submit',
    )
    cancelDensityError = this.post<DensityErrorCheck & ReportQuery>(
      '/lotbselossdensityunnormal/cancel',
    )

    storageMeasurementList = this.post<
      CurrentPage<MeteringQuery>,
      Rows<StorageMeasurementRow> | undefined
    >('/lotbstoragecalculate/list')
    selectInAcceptNumberList = this.post<{ inNoticeNumber: string }, string[] | undefined>(
      '/lotbstoragecalculate/selectInAcceptNumberList',
    )
    storageMeasurementUpdate = this.post('/lotbstoragecalculate/update')
    storageMeasurementSave = this.post<SavedMetering>('/lotbstoragecalculate/add')
    getStoragecalculateDetail = this.post<
      { inNoticeNumber: string; inAcceptNumber?: string },
      Metering | undefined
    >('/lotbstoragecalculate/getDetail')
    selectOne = this.post<{ inNoticeNumber: string; id?: string }, Metering | undefined>(
      '/lotbstoragecalculate/selectOne',
    )
    revoke = this.post<{ id: string }>('/lotbstoragecalculate/revoke')
  },
)
