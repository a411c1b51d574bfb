import { department } from '@/pages/device/model/department'
import { storage } from '@/platform/storage'
import { service } from '@/service'
import type { CheckArea, CheckItem, InspectionCheckList } from '@/service/deviceapi/integrity'
import { isSame } from '@/utils/records'

interface CheckLists {
  deptCode?: string
  week?: InspectionCheckList
  day?: InspectionCheckList
}

const readLists = (): CheckLists => {
  const stored = storage.get<CheckLists>('inspectData') ?? {}
  return isSame(stored.deptCode, department.code) ? stored : {}
}

/** They stay on the phone: an inspection goes on offline even after the app was closed. */
export async function loadCheckLists(): Promise<void> {
  const deptCode = department.code
  const keep = (lists: CheckLists) =>
    storage.set('inspectData', { ...readLists(), deptCode, ...lists })
  const { getWeeklyData, getShiftData } = service.integrity
  await Promise.all([
    getWeeklyData({ deptCode }).then(({ data }) => keep({ week: data })),
    getShiftData({ deptCode }).then(({ data }) => keep({ day: data })),
  ])
}

export type Area = CheckArea & { fields: CheckItem[] }

/** The areas to walk, and what earlier inspections found there, by the items' columns. */
export function checkListOf(kind: 'week' | 'day') {
  const { colsData, detailData } = readLists()[kind] ?? {}
  const areas: Area[] = (colsData ?? []).map((area) => ({ ...area, fields: area.fields ?? [] }))
  return { areas, unmended: detailData ?? {} }
}
