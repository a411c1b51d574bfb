import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** A category of the device catalogue, or a kind of device at its end. */
export interface CatalogueEntry {
  devAssetsCode: string
  devAssetsName: string
  /** Empty at the top. */
  parentCode?: string
  dataLevel: number
  /** "是" for a device; every other entry is a category. */
  markTail: string
  deviceType?: string
  deviceName?: string
  deviceClass?: string
  riskLevel?: string
  useScope?: string
  /** "是" for a main device. */
  sfsb?: string
  /** "是" for a special one. */
  tssb?: string
  /** Whether its accessories have to be named. */
  fssbSfbt?: string
  unitName?: string
  storeSite?: string
  ifMaintenance?: string
  ifLubricate?: string
  ifDetection?: string
  erpJsdxlxmc?: string
}

/** The entries below a parent, those beside an entry, or what a search finds. */
export interface CatalogueQuery {
  parentCode?: string
  devAssetsCode?: string
  devAssetsName?: string
  dataLevel?: number
  search?: '1'
}

export default serviceDecorator(
  { namespace: 'asset', prefix: 'devicemgtapi', url: 'bc-device/config/sysDevice' },
  class extends BaseService {
    listAsset = this.post<CurrentPage<CatalogueQuery>, Rows<CatalogueEntry>>('/listSysDevice')
  },
)
