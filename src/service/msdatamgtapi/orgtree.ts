import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'orgtree', prefix: 'msdatamgtapi', url: 'bc-masterdata/org' },
  class extends BaseService {
    list = this.post('/pageOrgByName')
    info = this.get('/getOrgInfoByCode')
    getChildListByCode = this.get('/getChildListByCode')
    getParentByCode = this.get('/getParentByCode')
    getNextChildListByType = this.get('/getNextChildListByType')
  },
)
