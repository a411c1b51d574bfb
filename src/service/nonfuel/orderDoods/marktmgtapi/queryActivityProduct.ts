import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'queryActivityProduct', prefix: 'marktmgtapi', url: 'bc-mktmanage' },
  class extends BaseService {
    queryActivityPlu = this.post('/activityProductOrg/queryActivityProduct')
  },
)
