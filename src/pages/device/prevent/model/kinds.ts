import { defineHandover } from '@/context'
import { yesOrNo } from '@/pages/device/model/described'
import type { FormField } from '@/pages/device/model/form-fields'
import type { Reminder, WorkResult, WorkStandard } from '@/service/deviceapi/prevent'
import type { ColumnsOf } from '@/ui/patterns/record-lines'

export const reminder = defineHandover<Reminder>('reminder')

/** What maintenance and tests do differently. */
interface Kind {
  /** Caption of the device. */
  object: string
  list: 'listServiceInvoice' | 'listCheckInvoice'
  save: 'saveServiceInvoice' | 'saveCheckInvoice'
  standard: 'getDevServiceStandard' | 'getDevCheckStandard'
  standardColumns: ColumnsOf<WorkStandard>
  /** Who does the work as a rule; the form opens with it, whatever the reminder holds. */
  usually: 'unit' | 'supplier'
  /** What the form asks before the result. */
  fields: readonly Field[]
  result: ResultFields
  needsPicture: boolean
  /** What is sent of the reminder beside what both kinds send. */
  sent: readonly (keyof Reminder)[]
}

type Field = FormField<keyof Reminder>

/** The fields that tell of the work: where, for how much, by whom. */
interface ResultFields {
  work: '保养' | '检测'
  position: keyof Reminder
  amount: keyof Reminder
  /** Says whether the unit did it by itself. */
  self: 'selfMaintenance' | 'selfCheck'
  supplier: 'maintenanceFactory' | 'checkFactory'
}

/** What is told of the work and of the device after it. */
const resultFields = (
  { work, position, amount, self, supplier }: ResultFields,
  bySupplier: boolean,
): Field[] => [
  { text: `${work}位置`, value: position, type: 'input' },
  { text: `${work}金额`, value: amount, type: 'input', inputType: 'cusnumber' },
  {
    text: `是否自主${work}`,
    value: self,
    type: 'select',
    options: yesOrNo,
    required: `请选择是否自主${work}`,
  },
  {
    text: `${work}厂商`,
    value: supplier,
    ...(bySupplier && { type: 'popup', required: `请选择${work}厂商` }),
  },
  {
    text: '设备使用状态',
    value: 'deviceUseStatus',
    type: 'select',
    options: 'PLEXO_DEVICE_SBSYZT',
    required: '请选择设备使用状态',
  },
  {
    text: '设备技术状态',
    value: 'deviceTechStatus',
    type: 'select',
    options: 'PLEXO_DEVICE_JSZK',
    required: '请选择设备技术状态',
  },
  {
    text: '是否转维修',
    value: 'turnRepair',
    type: 'select',
    options: yesOrNo,
    required: '请选择是否转维修',
  },
  { text: `${work}记录`, value: 'remark', type: 'textarea', required: `请输入${work}记录` },
]

const maintenance: Kind = {
  object: '保养对象',
  list: 'listServiceInvoice',
  save: 'saveServiceInvoice',
  standard: 'getDevServiceStandard',
  standardColumns: [
    ['保养标准编码', 'checkCode'],
    ['保养部位及标准', 'checkName'],
    ['单位名称', 'deptName'],
    ['设备类别编码', 'assetsCode'],
    ['保养对象', 'assetsName'],
    ['保养类型', 'checkType', 'PLEXO_DEVICE_BYLB'],
    ['保养周期', 'checkPeriod', 'PLEXO_DEVICE_BYYJ'],
    ['保养方式', 'serviceType', 'PLEXO_DEVICE_BYFS2'],
    ['责任岗位', 'serviceClass', 'PLEXO_DEVICE_ZRGW'],
    ['保养频次', 'checkFreq'],
    ['保养内容', 'serviceContent'],
    ['设备完好标准', 'serviceEnding'],
    ['提前提醒天数', 'beforeRemindDay'],
    [
      '适用范围',
      'scopeApplyCode',
      [
        { value: '0', label: '通用' },
        { value: '1', label: '油库' },
        { value: '2', label: '油站' },
      ],
    ],
    ['备注', 'remark'],
  ],
  usually: 'unit',
  fields: [
    { text: '保养对象', value: 'equipmentName' },
    { text: '单位名称', value: 'deptName' },
    { text: '自编号', value: 'selfNumber' },
    { text: '机（罐）号', value: 'machineTankNumber' },
    { text: '现场保养日期', value: 'localeTime', type: 'date', required: '请选择现场保养日期' },
    { text: '录入日期', value: 'maintenanceDate', required: '请选择保养日期' },
  ],
  result: {
    work: '保养',
    position: 'maintenancePosition',
    amount: 'maintenanceAmount',
    self: 'selfMaintenance',
    supplier: 'maintenanceFactory',
  },
  needsPicture: false,
  sent: [
    'maintenanceDate',
    'maintenanceAmount',
    'maintenancePosition',
    'maintenanceFactory',
    'timelyMaintenance',
    'sid',
    'ledgerId',
  ],
}

const test: Kind = {
  object: '检测对象',
  list: 'listCheckInvoice',
  save: 'saveCheckInvoice',
  standard: 'getDevCheckStandard',
  standardColumns: [
    ['检测标准编码', 'checkCode'],
    ['检测标准名称', 'checkName'],
    ['单位名称', 'deptName'],
    ['设备类别编码', 'assetsCode'],
    ['检测对象', 'assetsName'],
    ['检测类型', 'checkType', 'PLEXO_DEVICE_JCLB'],
    ['检测周期', 'checkPeriod', 'PLEXO_DEVICE_BYYJ'],
    ['检测方式', 'checkModeCode', 'PLEXO_DEVICE_JCFS'],
    ['检测频次', 'checkFreq'],
    ['检测指标', 'checkTarget'],
    ['依据标准', 'standardFollow'],
    ['检测方法', 'checkMethod'],
    ['提前提醒天数', 'beforeRemindDay'],
    ['适用范围', 'scopeApplyName'],
    ['备注', 'remark'],
  ],
  fields: [
    { text: '现场检测日期', value: 'localeTime', type: 'date', required: '请选择现场检测日期' },
  ],
  usually: 'supplier',
  result: {
    work: '检测',
    position: 'checkPosition',
    amount: 'checkAmount',
    self: 'selfCheck',
    supplier: 'checkFactory',
  },
  needsPicture: true,
  sent: [
    'checkAmount',
    'checkPosition',
    'checkFactory',
    'timelyCheck',
    'cid',
    'checkName',
    'selfCheck',
  ],
}

const sentByBoth: readonly (keyof Reminder)[] = [
  'id',
  'assetsCode',
  'assetsName',
  'deptCode',
  'deptName',
  'localeTime',
  'remark',
  'deviceUseStatus',
  'deviceTechStatus',
  'turnRepair',
  'remindId',
  'checkCode',
  'selfMaintenance',
  'attachCode',
  'devAssetsCode',
]

export const kindOf = (funcKey: string) => (funcKey === 'check' ? test : maintenance)

/** The rows of the form, which asks for a supplier where one did the work. */
export const fieldsOf = ({ fields, result }: Kind, bySupplier: boolean): Field[] => [
  ...fields,
  ...resultFields(result, bySupplier),
]

/** The record that is made of a reminder and what the user added to it. */
export function recordOf(reminder: Reminder, { sent }: Kind): WorkResult {
  const { equipmentCode, equipmentName, selfNumber } = reminder
  const fields = [...sentByBoth, ...sent].map((field) => [field, reminder[field]])
  return {
    ...Object.fromEntries(fields),
    deviceCode: equipmentCode,
    deviceName: equipmentName,
    selfEncoding: selfNumber,
  }
}
