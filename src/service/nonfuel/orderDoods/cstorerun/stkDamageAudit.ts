import { BaseService, serviceDecorator } from '@/config/service'

/** Review of damage write-offs. */
export default serviceDecorator(
  { namespace: 'stkDamageAudit', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageDamageList = this.post('/stkDamage/pageDamageList')
    audit = this.post('/stkDamage/audit')
    cancel = this.post('/stkDamage/cancel')
    stockOut = this.post('/stkDamage/stockOut')
    getDamagePluList = this.post('/stkDamage/getDamagePluList')
  },
)
