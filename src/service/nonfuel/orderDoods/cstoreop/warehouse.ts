import { BaseService, serviceDecorator, type Figure, type Warehouse } from '@/config/service'

/** Warehouses of a store. */
export default serviceDecorator(
  { namespace: 'getDftWarehouse', prefix: 'cstoreopapi', url: 'bc-dinventory' },
  class extends BaseService {
    getDftWarehouse = this.postByFields<{ orgId: Figure }, Warehouse | undefined>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
    WarehousePageRefTable = this.post('/ref/pageRefTable')
  },
)
