import type { PictureRecord, VideoRecord } from './visits.types'

/** Filters that some lists are always asked with, all of them empty. */
export interface NoFilters {
  planName: string
  stationName: string
  queryNote: string
  cateCode: string
  checkTime: { beginTime: string; endTime: string }
  flowStatusList: string[]
}

/** A row of what a store has to mend. */
export interface ReformRow {
  id: string
  status: string
  /** 1: the store appealed against it. */
  appealed: number | string
  actionName: string
  stationName: string
  issueNote: string
}

/** Who accepts what a store has mended, and which store: sent back as they came. */
export interface ReformParties {
  acceptOptId: string
  acceptOptName: string
  acceptOrgId: string
  acceptOrgCode: string
  acceptOrgName: string
  reformOrgId: string
  reformOrgCode: string
  reformOrgName: string
}

/** What a store has to mend after an inspection, and what it says to it. */
export interface Reform extends ReformParties {
  id: string
  status: string
  actionName: string
  stationName: string
  reformDeadline: string
  issueNote: string
  /** How the problem is to be handled. */
  itemHandle?: string
  /** The store's reply or appeal, with its photos and videos. */
  reformNote?: string
  pictures?: PictureRecord[]
  attachments?: VideoRecord[]
  /** What the acceptor said last. */
  acceptNote?: string
  /** The problem as it was found. */
  issue?: { pictures?: PictureRecord[]; attachments?: VideoRecord[] }
  /** The step of the acceptance that is due. */
  currentFlow?: { id: string }
}

export interface ReformAnswer extends ReformParties {
  id?: string
  /** "1": the store appeals. */
  appealed: string
  reformNote: string
  pictures: (PictureRecord & { url: string })[]
  attachments: VideoRecord[]
}

/** A row of what is to be accepted. */
export interface AcceptanceRow {
  id: string
  status: string
  actionName: string
  stationName: string
  actionTime?: string
  issueNote: string
}

export interface Verdict {
  status: string
  acceptNote: string
  flowIds: string[]
}

/** A row of the problems that were reported. */
export interface TicketRow {
  id: string
  code: string
  status: string
  content: string
  createUsername: string
  createTime: string
}

export interface Ticket {
  id: string
  code: string
  content: string
  createOrg?: string
  createUser?: string
  createTime?: string
  firstName: string
  secondName: string
  thirdName: string
  postname: string
  /** Object keys of photos. */
  files?: string[]
  handleMethod?: string
  handleFiles?: string[]
  /** "0": not signed, "1": signed as solved, "2": as not solved. */
  signStatus?: string
  signContent?: string
}

export interface NewTicket {
  /** Its classes, each within the one before. */
  firstId: string
  secondId: string
  thirdId: string
  /** "1": the user's own level handles it, "2": the one above. */
  orgLevel: string
  postid: string
  postname: string
  content: string
  pictures: PictureRecord[]
  files: string[]
}

export interface TicketClass {
  id: string
  clazzName: string
}

export interface TicketSignature {
  id: string
  signStatus: string
  signContent: string
}

/** A row of the policies that are addressed to the user. */
export interface PolicyRow {
  id: string
  status: string
  policyTitle: string
  policyCode: string
  createOrgname: string
  createTime: string
}

export interface Policy {
  policyTitle: string
  policyContent: string
  attachments?: { fileOldName: string; filename: string }[]
  feedback?: string
}

/** A row of the warnings about stores that are addressed to the user. */
export interface StoreWarningRow {
  id: string
  feedbackStatus: string
  /** The notice's name. */
  createUser: string
  stationName: string
  warnTime: string
}

export interface StoreWarning {
  /** The notice's name. */
  createUser: string
  warnContent: string
  /** "2": the last feedback was turned down. */
  auditStatus?: string
  auditContent?: string
  warnPic?: string
  feedback?: string
}
