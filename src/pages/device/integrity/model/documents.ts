import dayjs from 'dayjs'
import { defineHandover } from '@/context'
import { department } from '@/pages/device/model/department'
import { devicePages } from '@/pages/device/model/device-pages'
import type { FormField } from '@/pages/device/model/form-fields'
import type { FunctionList } from '@/pages/device/model/function-list'
import { periodTexts, since, type Period } from '@/pages/device/model/periods'
import type { CurrentPage, Endpoint, Rows } from '@/request'
import { service } from '@/service'
import type {
  InspectionDocument,
  InspectionQuery,
  ReformProblem,
} from '@/service/deviceapi/integrity'
import type { ColumnsOf } from '@/ui/patterns/record-lines'

const { integrity } = service

/** An inspection, or a problem of one. */
export type Listed = InspectionDocument & ReformProblem

export const inspection = defineHandover<Listed>('inspection')

export interface DocumentSearch {
  /** "1" weekly inspections, "2" those of the shifts. */
  fieldType: string
  deptCode?: string
  timeRange: Period
  isChecked?: string
  reformTypeCode?: string
  reformStatusCode?: string
}

type Documents = FunctionList<Listed, DocumentSearch>

const inspectionKinds = [
  { value: '1', label: '周检' },
  { value: '2', label: '日巡检' },
]
const reformKinds = [
  { value: '0', label: '全部' },
  { value: '1', label: '自行整改' },
  { value: '2', label: '分公司维修' },
]
const reformStates = [
  { value: '0', label: '全部' },
  { value: '1', label: '未完成' },
  { value: '2', label: '已完成' },
]
const inspected = [
  { value: '0', label: '未检查' },
  { value: '1', label: '已检查' },
]

const searchFields = (kind = '巡检类型', time = '检查时间'): FormField[] => [
  { text: kind, value: 'fieldType', type: 'select', options: inspectionKinds },
  { text: '单位名称', value: 'deptCode', type: 'depart' },
  { text: time, value: 'timeRange', type: 'daterange' },
]

function startOfSearch(): DocumentSearch {
  const today = dayjs()
  const monday = today.subtract((today.day() + 6) % 7, 'day')
  return { fieldType: '2', deptCode: department.code, timeRange: since(monday) }
}

/** What is asked for, beside the kind of inspection. */
function queryOf({ fieldType: _, timeRange, ...query }: DocumentSearch) {
  const [startTime, endTime] = periodTexts(timeRange)
  return { ...query, startTime, endTime }
}

/** When it was and by whom, after what the function shows first. */
const inspectionColumns =
  (shiftTime: string, ...first: ColumnsOf<Listed>) =>
  (fieldType: string): ColumnsOf<Listed> =>
    fieldType === '1'
      ? [...first, ['周检时间', 'checkTime'], ['检查人员', 'checkPerson']]
      : [
          ...first,
          [shiftTime, 'checkTime'],
          ['交班人员', 'handoverOne'],
          ['接班人员', 'handoverTwo'],
        ]

type DocumentList = Endpoint<CurrentPage<InspectionQuery>, Rows<InspectionDocument>>

const documents = (
  weekly: DocumentList,
  shift: DocumentList,
  columns: (fieldType: string) => ColumnsOf<Listed>,
): Documents => ({
  search: searchFields(),
  initial: startOfSearch,
  pages: (search) => devicePages(search.fieldType === '1' ? weekly : shift, queryOf(search)),
  card: (_, { fieldType }) => ({ columns: columns(fieldType) }),
})

function executions(): Documents {
  const all = documents(
    integrity.listWeeklyExecutionInvoice,
    integrity.listShiftExecutionInvoice,
    inspectionColumns('巡检时间', ['单位名称', 'deptName']),
  )
  return {
    ...all,
    search: [
      ...all.search!,
      { text: '是否检查', value: 'isChecked', type: 'select', options: inspected },
    ],
    initial: () => ({ ...startOfSearch(), isChecked: '0' }),
  }
}

/** The problems of all inspections together. */
const problems = (): Documents => ({
  search: [
    ...searchFields('问题来源', '发现时间'),
    { text: '整改方式', value: 'reformTypeCode', type: 'select', options: reformKinds },
    { text: '整改状态', value: 'reformStatusCode', type: 'select', options: reformStates },
  ],
  initial: () => ({ ...startOfSearch(), reformTypeCode: '0', reformStatusCode: '0' }),
  pages: (search) =>
    devicePages(integrity.listProblemInvoice, {
      ...queryOf(search),
      problemOriginCode: search.fieldType,
    }),
  card: () => ({
    columns: [
      ['单据编码', 'invoiceNumber'],
      ['库站名称', 'deptName'],
      ['问题来源', 'problemOriginName'],
      ['问题描述', 'problemDes'],
      ['发现日期', 'checkDate'],
      ['整改方案', 'reformScheme'],
      ['监控（应急）措施', 'monitorMeasure'],
      ['整改责任人', 'reformDutyUserName'],
      ['整改期限', 'reformTimeLimit'],
      ['整改方式', 'reformTypeName'],
      ['整改状态', 'reformStatusName'],
      ['整改完成时间', 'reformTime'],
    ],
  }),
})

/** What each function of the module lists. */
export const documentLists: Partial<Record<string, () => Documents>> = {
  problem: problems,
  submit: () =>
    documents(
      integrity.listWeeklySubmitInvoice,
      integrity.listShiftSubmitInvoice,
      inspectionColumns(
        '巡检日期',
        ['流水号', 'numberCode'],
        ['分公司单位名称', 'deptName'],
        ['油库油站名称', 'basicName'],
      ),
    ),
  rectify: () =>
    documents(integrity.listWeeklyRectifyInvoice, integrity.listShiftRectifyInvoice, () => [
      ['流水号', 'numberCode'],
      ['检查单位', 'basicName'],
      ['检查日期', 'checkTime'],
    ]),
  execution: executions,
  account: () =>
    documents(
      integrity.listWeeklyAccountInvoice,
      integrity.listShiftAccountInvoice,
      inspectionColumns('巡检日期', ['公司名称', 'deptName'], ['单位名称', 'deptName']),
    ),
}
