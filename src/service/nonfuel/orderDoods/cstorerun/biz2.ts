import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'CstorerunBiz2', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    calTotal = this.post('/common/calTotal')
    getDftWarehouse = this.postByFields<{ orgId: string | number; [field: string]: unknown }>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
      'oprColumnName',
    )
    getDftWarehouses = this.postByFields<{ orgId: string | number; [field: string]: unknown }>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
  },
)
