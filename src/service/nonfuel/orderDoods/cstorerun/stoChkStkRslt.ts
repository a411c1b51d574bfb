import { BaseService, serviceDecorator, type BillRecord } from '@/request'
import type { Figure } from '@/utils/format'

/** What somebody found in a warehouse for a stock-take. */
export interface Count extends BillRecord {
  billNo?: string
  billStatus: Figure
  version: Figure
  shardingCode?: string
  /** The stock-take that is counted. */
  chkBillNo?: string
  /** "0": for the first time; "1": again. */
  billType: Figure
  chkType: Figure
  chkMode: Figure
  whOrgType?: string
  whOrgId?: string
  whOrgCode?: string
  whOrgName?: string
  owerOrgId?: string
  owerOrgCode?: string
  owerOrgName?: string
  whId?: string
  whCode?: string
  whName?: string
  orgLevelCode?: string
  provinceOrgCode?: string
  /** How many units were found in all. */
  inventoryNum?: number
  prnTimes?: number
}

/** Goods that were found: packs, loose units, and in `inventoryNum` how many units both make. */
export interface CountLine extends BillRecord {
  /** Only stored lines have one. */
  billDtId?: string
  /** Its place in the count, from 1. */
  serialNo?: number
  pluId: string
  pluCode: string
  pluName: string
  barCode?: string
  specDesc?: string
  packetId?: string
  packName?: string
  packRate?: Figure
  packNum?: Figure
  scatteredNum?: Figure
  inventoryNum?: Figure
  unitName?: string
  trackNo?: string
  /** Pickers tick by it. */
  $is_sel?: boolean
  /** How many decimals a quantity may have. */
  unitAry?: Figure
  mainPicture?: string
  /** Somebody has been in its boxes. */
  discharged?: boolean
}

export interface CountSave {
  stoChkStkRslt: Count[]
  stoChkStkPluRslt: CountLine[]
}

type CountKeys = Pick<Count, 'billNo' | 'version' | 'shardingCode' | 'owerOrgId'>

/** Counts of a stock-take. */
export default serviceDecorator(
  { namespace: 'stoChkStkRslt', prefix: 'cstorerunapi', url: 'bc-dinvtcount' },
  class extends BaseService {
    cancel = this.post<CountKeys>('/stoChkStkRslt/cancel')
    account = this.post<CountKeys>('/stoChkStkRslt/account')
    delete = this.post<CountSave>('/stoChkStkRslt/delete')
  },
)
