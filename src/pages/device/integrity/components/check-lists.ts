import { storage } from '@/platform/storage'
import { service } from '@/service'
import { department } from '@/pages/device/components/department'

/** What is to be looked at, area by area. */
export interface InspectionCheckList {
  colsData?: CheckArea[]
  /** What earlier inspections found and nobody has mended yet, by the item's column. */
  detailData?: Record<string, string>
}

export interface CheckArea {
  qymc: string
  /** The area's code, as its tag and its QR code hold it. */
  xsqy: string | number
  fields: CheckItem[]
}

export interface CheckItem {
  columnTitle: string
  columnName: string
  remark?: string
}

interface CheckLists {
  deptCode?: string
  week?: InspectionCheckList
  day?: InspectionCheckList
}

const readLists = (): CheckLists => {
  const stored = storage.get<CheckLists>('inspectData') ?? {}
  return stored.deptCode === department.code ? stored : {}
}

/** They stay on the phone: an inspection goes on offline even after the app was closed. */
export async function loadCheckLists(): Promise<void> {
  const deptCode = department.code
  const keep = (list: CheckLists) =>
    storage.set('inspectData', { ...readLists(), deptCode, ...list })
  const week = await service.integrity.getWeeklyData<InspectionCheckList>({ deptCode })
  keep({ week: week.data })
  const day = await service.integrity.getShiftData<InspectionCheckList>({ deptCode })
  keep({ day: day.data })
}

export const checkListOf = (kind: 'week' | 'day'): InspectionCheckList => readLists()[kind] ?? {}
