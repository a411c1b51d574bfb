import { service } from '@/service'
import type { CatalogueEntry, CatalogueQuery } from '@/service/deviceapi/asset'
import { devicePages } from './device-pages'
import type { Reference } from './reference'

const entries = (data: CatalogueQuery) => devicePages(service.asset.listAsset, data)
const isDevice = ({ markTail }: CatalogueEntry) => markTail === '是'

/** Categories of devices, down to the devices themselves. */
export const deviceCatalogue: Reference<CatalogueEntry> = {
  key: 'devAssetsCode',
  columns: [
    ['设备类别编码', 'devAssetsCode'],
    ['设备名称', 'devAssetsName'],
    ['资产类别编码', 'deviceType'],
    ['资产类别名称', 'deviceName'],
    ['设备分级', 'deviceClass', 'PLEXO_DEVICE_GRADE'],
    ['风险等级', 'riskLevel', 'PLEXO_DEVICE_GRADE'],
    ['使用范围', 'useScope', 'PLEXO_DEVICE_SYFW'],
    ['是否主设备', 'sfsb'],
    ['特殊设备', 'tssb'],
    ['附属设备是否必填', 'fssbSfbt', 'PLEXO_DEVICE_NUMBERBOOLEAN'],
    ['计量名称', 'unitName'],
    ['存放地点', 'storeSite', 'PLEXO_DEVICE_CFDD'],
    ['是否保养', 'ifMaintenance'],
    ['是否润滑', 'ifLubricate'],
    ['是否检测', 'ifDetection'],
    ['ERP技术对象类型名称', 'erpJsdxlxmc'],
  ],
  fields: [
    { value: 'devAssetsName', label: '设备名称' },
    { value: 'devAssetsCode', label: '设备类别编码' },
  ],
  placeholder: '请输入搜索内容',
  nothing: '请选择设备',
  refusal: ([entry]) => !isDevice(entry!) && '请选择明细设备',
  pages({ field, text }) {
    if (!text) return entries({ dataLevel: 1 })
    const found: CatalogueQuery = { search: '1', [field]: text }
    return entries(field === 'devAssetsName' ? { ...found, dataLevel: 1 } : found)
  },
  above: ({ parentCode, devAssetsCode, dataLevel }) =>
    Boolean(parentCode) && entries({ devAssetsCode, dataLevel }),
  below: (entry) => !isDevice(entry) && entries({ parentCode: entry.devAssetsCode }),
}
