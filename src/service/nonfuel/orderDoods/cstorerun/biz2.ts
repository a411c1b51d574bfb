import { BaseService, serviceDecorator, type Warehouse } from '@/request'
import type { Figure } from '@/utils/format'

export default serviceDecorator(
  { namespace: 'CstorerunBiz2', prefix: 'cstorerunapi', url: 'bc-dinventory' },
  class extends BaseService {
    calTotal = this.post('/common/calTotal')
    getDftWarehouse = this.postByFields<
      { orgId: Figure; oprColumnName: string },
      Warehouse | undefined
    >('/stoWarehouseBiz/getDftWarehouse', 'orgId', 'oprColumnName')
    getDftWarehouses = this.postByFields<{ orgId: Figure }, Warehouse | undefined>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
  },
)
