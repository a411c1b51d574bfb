import { department } from '@/pages/device/model/department'
import type { FormField } from '@/pages/device/model/form-fields'
import { service } from '@/service'
import type { InspectionHeader } from '@/service/deviceapi/integrity'

const { integrity } = service

export type InspectionKind = 'week' | 'day' | 'other'

type HeaderField = FormField<keyof InspectionHeader>

const inspector: HeaderField = { text: '检查人', value: 'checkPerson' }

export const inspectionKinds = {
  week: { label: '周检', persons: [inspector], upload: integrity.saveWeeklyData },
  day: {
    label: '日巡检',
    persons: [
      { text: '交班人', value: 'handoverOne' },
      { text: '接班人', value: 'handoverTwo' },
    ],
    upload: integrity.saveShiftData,
  },
  other: { label: '其他检查', persons: [inspector], upload: integrity.saveOtherData },
} satisfies Record<InspectionKind, { label: string; persons: HeaderField[]; upload: unknown }>

/** Names the form of an inspection, for what isn't saved of it. */
export const formOf = (kind: InspectionKind) => `inspection.${kind}`

export const branch: HeaderField = { text: '分公司', value: 'deptName' }
export const station: HeaderField = { text: '库站名称', value: 'basicName' }
export const stationFields: HeaderField[] = [branch, station]

export const personFields = (kind: InspectionKind): HeaderField[] =>
  inspectionKinds[kind].persons.map((field) => ({
    ...field,
    type: 'input',
    required: `${field.text}不能为空`,
  }))

/** The first person is the user. */
export const headerOf = (kind: InspectionKind, user: string): InspectionHeader => ({
  deptName: department.name,
  deptCode: department.code,
  basicName: department.name,
  basicCode: department.code,
  deptType: department.type,
  [inspectionKinds[kind].persons[0]!.value]: user,
})
