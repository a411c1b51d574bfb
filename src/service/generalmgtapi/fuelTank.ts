import { BaseService, serviceDecorator } from '@/config/service'

/** Tanks of a station. */
export default serviceDecorator(
  { namespace: 'FuelTank', prefix: 'generalmgtapi', url: 'bc-stationop/fuelTank' },
  class extends BaseService {
    list = this.post('/list')
    getTankRealTimeInventory = this.post('/getTankRealTimeInventory')
  },
)
