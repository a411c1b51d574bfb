import { loadLines } from '@/pages/nonfuel/orderDoods/components/load-lines'
import { service } from '@/service'

/** Goods that are announced to a store. */
export interface ReceiptNote {
  billNo: string
  version: string
  /** "1": closed. */
  billStatus: string
  /** "1": its goods can be received. */
  dealStatus: string
  recType?: string
  planCount?: number | string
  toWhOrgName?: string
  /** With the time of its making it tells where the note's lines lie. */
  shardingCode: string
  createTime: string
}

/** The filters of the notes' list. */
export const noteFilters = (billNo: string, dealStatus: string) => ({
  '%billNo': billNo,
  '=recType': '',
  '=dealStatus': dealStatus,
  '%ordBillNo': '',
  '=ordBillType': '',
  '%whOrgCode': '',
  '%whCode': '',
  '=whOrgId': '',
  '=whId': '',
  '=toWhOrgId': '',
  '%toWhOrgCode': '',
  '=toWhId': '',
  '%toWhCode': '',
  ']createTime': '',
  '[createTime': '',
})

type NoteKey = Pick<ReceiptNote, 'billNo' | 'shardingCode' | 'createTime'>

/** All goods of a note. */
export const loadNoted = <Line>({ billNo, shardingCode, createTime }: NoteKey) =>
  loadLines<Line>(service.stoRecNote.getPluList, { billNo, shardingCode, createTime })
