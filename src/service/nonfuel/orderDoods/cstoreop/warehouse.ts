import { BaseService, serviceDecorator, type RefPage, type Rows, type Warehouse } from '@/request'
import type { Figure } from '@/utils/format'

/** Warehouses of a store. */
export default serviceDecorator(
  { namespace: 'getDftWarehouse', prefix: 'cstoreopapi', url: 'bc-dinventory' },
  class extends BaseService {
    getDftWarehouse = this.postByFields<{ orgId: Figure }, Warehouse | undefined>(
      '/stoWarehouseBiz/getDftWarehouse',
      'orgId',
    )
    WarehousePageRefTable = this.post<RefPage, Rows<object>>('/ref/pageRefTable')
  },
)
