import {
  BaseService,
  serviceDecorator,
  type AuditedBill,
  type BillKeys,
  type BillRecord,
  type ConditionPage,
  type Rows,
  type Warehouse,
} from '@/request'
import type { Figure } from '@/utils/format'

/** Damaged goods that a store writes off. */
export interface DamageBill extends AuditedBill {
  damageApplyId?: string
  bizBillType: string
  sourceType: string
  orgId: string
  orgCode: string
  orgName: string
  orgType: string
  orgLevelCode?: string
  whId?: string
  whCode?: string
  whName?: string
  whOrgId?: string
  whOrgCode?: string
  whOrgName?: string
  remark?: string
}

/** Goods of a write-off, counted in their own unit. */
export interface DamageLine extends BillRecord {
  /** Only stored lines have one. */
  damageApplyPluId?: string
  serialNo: number
  pluId: string
  pluCode: string
  pluName: string
  barCode?: string
  specDesc?: string
  cargoNo?: string
  unitName?: string
  clsId?: string
  clsCode?: string
  clsName?: string
  /** How many decimals a quantity may have. */
  unitAry?: Figure
  purTaxesCode?: string
  inInvPrice?: Figure
  inInvAmount?: Figure
  sugPrice?: Figure
  sugAmount?: Figure
  damageNum?: Figure
  pluStatus?: string
  damageReason?: string
  mngQaDaysFlag?: string | false
  /** How many days they keep. */
  period?: Figure
  /** The day on which they were made. */
  pdtDate?: string
  /** Path of the picture on the back end's host. */
  picture?: string
  remark?: string
  /** The user removed it. */
  delete?: '1'
}

export interface DamageKeys {
  damageApplyList: BillKeys[]
}

interface DamageSave {
  damageApply: DamageBill[]
  damageApplyPlu: DamageLine[]
}

/** Damage write-offs. */
export default serviceDecorator(
  { namespace: 'stkDamage', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageDamageList = this.post<ConditionPage, Rows<DamageBill>>('/stkDamage/pageDamageList')
    approve = this.post<DamageKeys>('/stkDamage/approve')
    stockOut = this.post<DamageKeys>('/stkDamage/stockOut')
    delete = this.post<DamageSave>('/stkDamage/save')
    getDamagePluList = this.post<ConditionPage, Rows<DamageLine>>('/stkDamage/getDamagePluList')
    getDftWarehouse = this.postByFields<{ orgId: Figure }, Warehouse | undefined>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
    save = this.post<DamageSave>('/stkDamage/save')
  },
)
