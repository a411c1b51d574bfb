import { BaseService, serviceDecorator } from '@/config/service'

/** Damage write-offs. */
export default serviceDecorator(
  { namespace: 'stkDamage', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    pageDamageList = this.post('/stkDamage/pageDamageList')
    approve = this.post('/stkDamage/approve')
    stockOut = this.post('/stkDamage/stockOut')
    delete = this.post('/stkDamage/save')
    getDamagePluList = this.post('/stkDamage/getDamagePluList')
    getDftWarehouse = this.postByFields<{ orgId: string | number; [field: string]: unknown }>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
    save = this.post('/stkDamage/save')
  },
)
