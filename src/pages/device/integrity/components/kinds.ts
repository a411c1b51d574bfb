import { service } from '@/service'
import { department } from '@/pages/device/components/department'
import type { FormField } from '@/pages/device/components/form-fields'
import type { InspectionHeader } from './records'

const { integrity } = service

export type InspectionKind = 'week' | 'day' | 'other'

const inspector = { text: '检查人', value: 'checkPerson' }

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
} satisfies Record<InspectionKind, object>

export const stationFields: FormField[] = [
  { text: '分公司', value: 'deptName' },
  { text: '库站名称', value: 'basicName' },
]

export const personFields = (kind: InspectionKind): FormField[] =>
  inspectionKinds[kind].persons.map((field) => ({
    ...field,
    type: 'input',
    required: `${field.text}不能为空`,
  }))

/** The first person is the user. */
export const headerOf = (kind: InspectionKind, user: string): InspectionHeader => ({
  deptName: department.name!,
  deptCode: department.code!,
  basicName: department.name!,
  basicCode: department.code!,
  deptType: department.type!,
  [inspectionKinds[kind].persons[0]!.value]: user,
})
