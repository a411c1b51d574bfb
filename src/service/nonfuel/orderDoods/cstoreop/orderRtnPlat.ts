import {
  BaseService,
  serviceDecorator,
  type BillRecord,
  type ConditionPage,
  type Rows,
} from '@/request'
import type { Figure } from '@/utils/format'

/** What a station wants to send back to its supplier. */
export interface ReturnBill extends BillRecord {
  /** "*" until the back end gives it one. */
  orderRtnNo: string
  version: string
  approvalStatus: string
  /** Staff numbers of those who may decide now, separated by ";". */
  approver?: string
  orgType?: string
  orgLevelCode?: string
  rtnOrgId: string
  rtnOrgCode: string
  rtnOrgName: string
  rtnOrgAddress?: string
  rtnOrgTel?: string
  rtnOrgLinkman?: string
  purGroupCode?: string
  purGroupName?: string
  rtnWhId?: string
  rtnWhCode?: string
  rtnWhName?: string
  rtnReason?: Figure
  remark?: string
  /** How many units go back, and how many kinds of goods. */
  rtnNum?: Figure
  rtnTermNum?: Figure
}

/** Goods of a return: packs, loose units, and in `rtnNum` how many units both make. */
export interface ReturnLine extends BillRecord {
  /** Only stored lines have one. */
  orderRtnPlatPluId?: string
  orderRtnNo: string
  pluId: string
  pluCode: string
  pluName: string
  barCode?: string
  /** Path of the picture on the back end's host. */
  picture?: string
  unitName?: string
  /** How many decimals a loose quantity may have. */
  unitAry?: Figure
  packetId: string
  packName: string
  packRate?: Figure
  packetNum?: Figure
  scatteredNum?: Figure
  rtnNum: Figure
  rtnReason?: Figure
  remark?: string
  /** What the approvers allow; they start from the quantities above. */
  auditPacketNum?: Figure
  auditScatteredNum?: Figure
  auditOrderNum?: Figure
}

export interface ReturnSave<Line = ReturnLine> {
  orderRtnPlat: ReturnBill[]
  orderRtnPlatPlu: Line[]
}

/** They name returns to the back end, which refuses an older version. */
export interface ReturnKeys {
  orderRtnList: { orderRtnNo: string; version: string; rtnOrgCode?: string }[]
}

/** Returns of a store. */
export default serviceDecorator(
  { namespace: 'orderRtnPlat', prefix: 'cstoreopapi', url: 'bc-procure' },
  class extends BaseService {
    pageOrderRtnPlatList = this.post<ConditionPage, Rows<ReturnBill>>(
      '/orderRtnPlat/pageOrderRtnPlatList',
    )
    delete = this.post<ReturnSave>('/orderRtnPlat/delete')
    approve = this.post<ReturnKeys>('/orderRtnPlat/approve')
    unSubmit = this.post<ReturnKeys>('/orderRtnPlat/unSubmit')
    getPluList = this.post<ConditionPage, Rows<ReturnLine>>('/orderRtnPlat/getPluList')
    save = this.post<ReturnSave>('/orderRtnPlat/save')
  },
)
