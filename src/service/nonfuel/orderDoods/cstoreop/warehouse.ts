import { BaseService, serviceDecorator } from '@/config/service'

/** Warehouses of a store. */
export default serviceDecorator(
  { namespace: 'getDftWarehouse', prefix: 'cstoreopapi', url: 'bc-dinventory' },
  class extends BaseService {
    getDftWarehouse = this.postByFields<{ orgId: string | number; [field: string]: unknown }>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
    WarehousePageRefTable = this.post('/ref/pageRefTable')
  },
)
