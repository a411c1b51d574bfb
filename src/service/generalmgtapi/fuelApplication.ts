import { BaseService, serviceDecorator } from '@/config/service'

/** Fuel inventory applications: transfers, tank cleaning, special use. */
export default serviceDecorator(
  { namespace: 'FuelApplication', prefix: 'generalmgtapi', url: 'bc-stationop/fuelApplication' },
  class extends BaseService {
    listAvailableFuelAppReceipt = this.post('/listAvailableFuelAppReceipt')
    page = this.post('/page')
    detail = this.post('/getSelfFuelDetail')
    getFuelAppReceipt = this.get('/getFuelAppReceipt')
    cancel = this.post('/cancel')
    submit = this.post('/submit')
    save = this.post('/save')
    approval = this.post('/approval')
    update = this.post('/update')
  },
)
