import { department } from '@/pages/device/model/department'
import { devicePages } from '@/pages/device/model/device-pages'
import type { Reference } from '@/pages/device/model/reference'
import { service } from '@/service'
import type { Accessory, Device } from '@/service/deviceapi/equipment'
import type { FaultMode } from '@/service/deviceapi/faultLib'
import type {
  Budget,
  RepairMaterial,
  RepairOrder,
  RepairPlan,
  Supplier,
} from '@/service/deviceapi/repair'
import { termsOf } from './orders'

const { repair, equipment, faultLib } = service

export const planTypes = [
  { value: '01', label: '年度' },
  { value: '02', label: '月度' },
]

export const repairPlans: Reference<RepairPlan> = {
  key: 'planCode',
  columns: [
    ['计划编号', 'planCode'],
    ['库站名称', 'deptName'],
    ['资产性质', 'assetsNature', 'PLEXO_DEVICE_ZCLX'],
    ['计划类型', 'planType', planTypes],
    [
      '计划类别',
      'planCategory',
      [
        { value: '01', label: '计划性维修' },
        { value: '02', label: '非计划性维修' },
      ],
    ],
    ['开始维修时间', 'startDate'],
    ['计划维修工期', 'planRepairTime'],
    ['填报人员', 'applyUser'],
    ['填报时间', 'applyTime'],
  ],
  placeholder: '请输入计划编号',
  nothing: '请选择计划',
  pages: ({ text }) =>
    devicePages(repair.listDevRepairPlan, {
      changeFlag: '0',
      queryType: 'query',
      status: [4],
      planCode: text || undefined,
    }),
}

const occupations = [
  { value: '0', label: '无' },
  { value: '1', label: '信息变更' },
  { value: '2', label: '设备绑定' },
  { value: '3', label: '设备减少' },
  { value: '4', label: '设备调拨' },
  { value: '5', label: '设备报废' },
  { value: '6', label: '设备处置' },
]

/** The devices of the user's department. */
export const ledgerDevices: Reference<Device> = {
  key: 'equipmentCode',
  columns: [
    ['业务状态', 'businessStatus', occupations],
    ['单据类型', 'assetType', 'PLEXO_DEVICE_ZCLX'],
    ['资产类别', 'equipmentTypeName'],
    ['设备编码', 'equipmentCode'],
    ['设备名称', 'equipmentName'],
    ['设备分级', 'deviceClass'],
    ['资产名称', 'assetName'],
    ['所属单位', 'deptName'],
    ['自编号', 'selfNumber'],
    ['规格型号', 'specification'],
    ['车牌井号', 'plateNumber'],
    ['存放地点', 'location'],
    ['保管人', 'keeper'],
    ['备注', 'remark'],
  ],
  fields: [
    { value: 'equipmentName', label: '设备名称' },
    { value: 'equipmentCode', label: '设备编码' },
    { value: 'assetName', label: '资产名称' },
    { value: 'assetCode', label: '资产编码' },
  ],
  placeholder: '请输入搜索内容',
  several: true,
  nothing: '请选择设备',
  refusal: (devices) =>
    devices.some(({ businessStatus }) => String(businessStatus ?? '0') !== '0') &&
    '存在已占用的台帐',
  pages: ({ field, text }) =>
    devicePages(equipment.listDevice, {
      deptCode: department.code,
      delFlag: '0',
      ...(text && { [field]: text }),
    }),
}

/** Who may do the repair. */
export function contractors(order: RepairOrder): Reference<Supplier> {
  const { byOwnWorkshop, hasFixedPrice } = termsOf(order)
  const { organizationModel: supplierType = '' } = order
  return {
    key: 'supplierNumber',
    columns: byOwnWorkshop
      ? [
          ['自建站编码', 'supplierNumber'],
          ['自建站名称', 'supplierDeptName'],
        ]
      : [
          ['维修单位编码', 'supplierNumber'],
          ['维修单位名称', 'supplierDeptName'],
          ['维修单位类型', 'supplierTypeName'],
        ],
    several: !hasFixedPrice,
    nothing: hasFixedPrice ? '请选择数据' : '请选择承包商',
    pages: () =>
      byOwnWorkshop
        ? devicePages(repair.listDevZjzForOrder)
        : devicePages(repair.listSupplier, { supplierType }),
  }
}

/** This year's budgets of a fund channel. */
export const budgets = (budgetType: string): Reference<Budget> => ({
  key: 'id',
  columns: [
    ['预算单位', 'deptName'],
    ['预算年度', 'budgetYear'],
    ['预算项目', 'budgetItem'],
    ['维修预算总额', 'budgetTotal'],
    ['未使用预算总额', 'nousedBudgetTotal'],
    ['已占用预算总额', 'occupyBudgetTotal'],
    ['已使用预算总额', 'usedBudgetTotal'],
  ],
  nothing: '请选择预算',
  pages: () =>
    devicePages(repair.listBudgeBreakDown, { budgetYear: new Date().getFullYear(), budgetType }),
})

export const faults: Reference<FaultMode> = {
  key: 'gzName',
  columns: [['故障模式', 'gzName']],
  placeholder: '请输入故障模式',
  nothing: '请选择故障',
  pages: ({ text }) => devicePages(faultLib.dictPageTree, { gzName: text }),
}

export const accessoryColumns = [
  ['设备附件编码', 'accessoryCode'],
  ['设备附件名称', 'accessoryName'],
  ['自编号', 'selfNumber'],
  ['规格型号', 'model'],
  ['车牌井号', 'plateNumber'],
  ['存放地点', 'locationName'],
  ['数量', 'account'],
  ['所属单位', 'deptName'],
  ['制造厂家', 'manufacturer'],
  ['计量单位', 'unitCode'],
  ['出厂日期', 'manufactureDate'],
  ['保管人', 'keeper'],
  ['创建人', 'createBy'],
  ['创建时间', 'createTime'],
  ['变更人', 'changeBy'],
  ['变更时间', 'changeTime'],
] as const

/** What belongs to a main device. */
export const accessories = (equipmentCode = ''): Reference<Accessory> => ({
  key: 'accessoryCode',
  columns: accessoryColumns,
  several: true,
  nothing: '请选择附属设备',
  pages: () => devicePages(equipment.selectAccessory, { equipmentCode }),
})

/** What a contractor's or the own workshop's scheme uses, to look at. */
export const materials = (
  repairNumber: string,
  contractorCode?: string,
): Reference<RepairMaterial> => ({
  key: 'materialCode',
  columns: [
    ['物料编码', 'materialCode'],
    ['物料名称', 'materialName'],
    ['计量单位', 'unit'],
    ['单价', 'price'],
    ['数量', 'quantity'],
    ['总价', 'totalPrice'],
    ['规格型号', 'used'],
    ['备注', 'remark'],
  ],
  pages: () => devicePages(repair.listMaterial, { repairNumber, contractorCode }),
})
