import { BaseService, serviceDecorator } from '@/config/service'

/** New price changes, with the guide and list prices they start from. */
export default serviceDecorator(
  { namespace: 'AddChangePrice', prefix: 'fuelsalesapi', url: 'bc-product' },
  class extends BaseService {
    guidance = this.post('/fuelGuidePrice/getGuideListByStatus')
    getDetailById = this.get('/fuelGuidePrice/getDetailById')
    submit = this.post('/fuelChangePriceApply/submit')
    getShowLabelByChangeArea = this.post('/fuelChangePriceApply/getShowLabelByChangeArea')
    submitTRQ = this.post('/gasChangePriceApply/submit')
    getNormalByParams = this.get('/fuelStatus/getNormalByParams')
    listNewestListPrice = this.post('/fuelListedPrice/listNewestListPrice')
    getByStationCode = this.postWithOptions('/fuelGuidePrice/getByStationCode')
  },
)
