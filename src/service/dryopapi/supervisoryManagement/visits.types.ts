/** A visit to a store, by a supervisor or by the store's own staff with photos. */
export interface VisitId {
  actionId?: string
}

/** A row of the lists of visits. */
export interface Visit {
  id: string
  actionName: string
  stationName: string
  status: string
  cateCode: string
  /** When the supervisor clocked in. */
  actionTime?: string
  planEndTime: string
}

/** How far a visit has come. */
export interface VisitState {
  status: string
  /** "0": the user doesn't lead the checking group. */
  leader: string
  /** Absent before anything is checked. */
  passCount?: number
  itemCount: number
}

export interface VisitedStore {
  code: string
  typeName: string
  name: string
  provinceOrgCode: string
  provinceOrgName: string
  cityOrgCode: string
  cityOrgName: string
  address: string
  longitude: string | number
  latitude: string | number
}

/** What a finished visit came to. */
export interface VisitSummary {
  actionName: string
  stationOrgName: string
  itemCount: number
  itemPoint: number
  originalTotalPoint: number
  /** Of a hundred. */
  totalPoint: number | string
  issueCount?: number
}

export interface CheckItem {
  itemContent: string
  /** "0": listed, but no check item. */
  canCheck: string
  secondName: string
  thirdName: string
  resultCode?: string
}

/** The items of one class. */
export interface CheckGroup<Item = CheckItem> {
  firstName: string
  items: Item[]
}

/** An item within a visit. */
export interface PlanItem extends CheckItem {
  planItemId: string
}

export interface PlanItemId extends VisitId {
  planItemId?: string
}

/** What the template says of a check item. */
export interface ItemInformation {
  itemName: string
  itemContent: string
  itemStandard: string
  /** The most points that it can cost. */
  itemScore: number
  /** How a problem is usually handled. */
  itemHandle?: string
  /** "0": takes no points and always applies. */
  itemType: string
  /** "0": listed, but no check item. */
  canCheck: string
  /** Object keys of example pictures. */
  pics?: string[]
}

export interface PlanItemDetail {
  result?: string
  /** Place of the item in the visit, from 0. */
  currentIndex: number
  previousPlanItemId?: string
  nextPlanItemId?: string
  issueList?: { id: string; issueNote: string }[]
  itemNewInfo: ItemInformation
}

/** A stored photo. Both fields hold its object key. */
export interface PictureRecord {
  pic: string
  picThumb: string
}

/** A stored video; `url` is its object key. */
export interface VideoRecord {
  url: string
  name?: string
}

/** A problem found at a check item. */
export interface Issue extends ReformTarget {
  deductPointYing?: number | string
  issueNote: string
  itemHandle?: string
  reformDeadline?: string
  pictures?: PictureRecord[]
  attachments?: VideoRecord[]
}

/** Who mends a problem. */
export interface ReformTarget extends Partial<ReformOrganisation> {
  reformPostId?: string
  reformPostName?: string
  reformOptName?: string
}

export interface ReformOrganisation {
  reformOptOrgId: string | number
  reformOptOrgCode: string
  reformOptOrgName: string
}

/** Who can mend the problems of a visit. Whatever else it says goes back with the issue. */
export interface ReformTargets extends ReformTarget {
  reformOrgInfoList?: ReformOrganisation[]
  reformOptInfoList?: Post[]
}

/** A position that somebody holds in an organisation. */
export interface Post {
  id: string
  name: string
}

export interface IssueToSave extends PlanItemId, Issue {
  deductPoint?: number | string
  deductPointYingYing?: number | string
  itemType: string
}

export interface Template {
  id: string
  tempName: string
  tempCode: string
}

export interface TemplateItem extends CheckItem {
  itemId: string
}

export interface NearbyStore {
  id: string
  orgCode: string
  orgName: string
}

/** A visit that a supervisor begins on the spot. */
export interface NewVisit {
  planName: string
  planContent: string
  cateCode: string
  beginDate: string
  endDate: string
  /** Where. */
  auditPositionId: string
  auditPositionName: string
  stationId?: string
  tempId?: string
  tempCode?: string
  tempName?: string
  itemNews: (TemplateItem & { id: string; templateId?: string })[]
  checkType: string
  cycle: string
  optItem: string
  relaType: string
  totalPoint: string
  /** Who, and for which organisation. */
  planUserName?: string
  planOrgId?: string
  planOrgCode?: string
  planOrgName?: string
  checkGroups: { groupNo: string; reqRels: object[]; checkRels: object[] }[]
}

/** A row of the list of visits with photos. */
export interface PhotoVisit {
  actionId: string
  planName: string
  status: string
  stationName: string
  beginDate: string
  endDate: string
}

export interface Shelf {
  id: string
  checkType: string
  shelfNo: string
  shelfName: string
  deadline: string
  /** Object keys of its photos. */
  pics?: string[]
}

export interface ShelfPhotos extends VisitId {
  shelves: { id: string; pics: string[] }[]
}

/** What was recognised on the shelves. */
export interface PhotoReport {
  planName: string
  stationName: string
  checkUsername: string
  shelves?: RecognisedShelf[]
}

export interface RecognisedShelf {
  checkType: string
  shelfNo: string
  /** Object key of the picture with the recognised goods, once there is one. */
  comparisonChat?: string
}

/** An inspection that the user was told about in advance. */
export interface InspectionNotice {
  id: string
  planName: string
  itemPoint: number
  planBeginTime: string
  receiveStatus: number
}

export interface Inspection {
  planName: string
  itemPoint: number
  itemLeveledVOList?: ScoredGroup[]
}

export interface ScoredGroup extends CheckGroup<CheckItem & { itemScore: number }> {
  firstPoint: number
}
