import type { FormField } from '@/pages/device/model/form-fields'

const input = (text: string, value: string, required?: string): FormField => ({
  text,
  value,
  type: 'input',
  required,
})
const popup = (text: string, value: string): FormField => ({
  text,
  value,
  type: 'popup',
  required: `请选择${text}`,
})

const usage: FormField = {
  text: '使用状态',
  value: 'usedState',
  type: 'select',
  options: 'PLEXO_DEVICE_SYZT',
  required: '请选择使用状态',
}
const condition: FormField = {
  text: '技术状况',
  value: 'technicalCondition',
  type: 'select',
  options: 'PLEXO_DEVICE_JSZK',
  required: '请选择技术状况',
}
const place = popup('存放地点', 'storePlaceName')
const keeper = input('保管人', 'userPerson', '请输入保管人')
const looks = [input('规格', 'specification'), input('型号', 'model')]

/** An asset of the plan, found by its barcode. */
export const plannedAsset: FormField[] = [
  { text: '资产条码', value: 'barCode', type: 'input-popup', required: '请输入资产条码' },
  { text: '盘点单位', value: 'departName' },
  { text: '设备名称', value: 'equipmentName' },
  { text: '设备编码', value: 'equipmentCode' },
  usage,
  ...looks,
  input('车牌井号', 'licenceNumber'),
  place,
  keeper,
  condition,
]

/** One that is there though no plan knows it. */
export const surplusAsset: FormField[] = [
  popup('盘点单位', 'departName'),
  input('资产条码', 'barCode', '请输入资产条码'),
  input('设备名称', 'equipmentName', '请输入设备名称'),
  popup('盘盈原因', 'profitLossReasonName'),
  usage,
  ...looks,
  place,
  keeper,
  condition,
]
