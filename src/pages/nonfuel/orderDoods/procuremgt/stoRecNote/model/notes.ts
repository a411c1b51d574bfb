import { defineHandover } from '@/context'
import { loadLines } from '@/pages/nonfuel/orderDoods/model/load-lines'
import { service } from '@/service'
import type { ReceiptNote } from '@/service/nonfuel/procuremgt/stoRecNote'

export const receiptNote = defineHandover<ReceiptNote>('row')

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
export const loadNoted = ({ billNo, shardingCode, createTime }: NoteKey) =>
  loadLines(service.stoRecNote.getPluList, { billNo, shardingCode, createTime })
