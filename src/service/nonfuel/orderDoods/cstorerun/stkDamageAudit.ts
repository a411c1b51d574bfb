import {
  BaseService,
  serviceDecorator,
  type BillKeys,
  type ConditionPage,
  type Rows,
} from '@/request'
import type { DamageBill, DamageKeys, DamageLine } from './stkDamage'

interface Voided {
  damageApplyList: (BillKeys & { approvalFlowId?: string; approveComment: string })[]
}

interface Decision extends DamageKeys {
  /** The state that the audit gets. */
  approvalStatus: string
  approvalReason: string
}

/** Review of damage write-offs. */
export default serviceDecorator(
  { namespace: 'stkDamageAudit', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageDamageList = this.post<ConditionPage, Rows<DamageBill>>('/stkDamage/pageDamageList')
    audit = this.post<Decision>('/stkDamage/audit')
    cancel = this.post<Voided>('/stkDamage/cancel')
    stockOut = this.post<DamageKeys>('/stkDamage/stockOut')
    getDamagePluList = this.post<ConditionPage, Rows<DamageLine>>('/stkDamage/getDamagePluList')
  },
)
