import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'orgtree', prefix: 'msdatamgtapi', url: 'bc-masterdata/org' },
  class extends BaseService {
    list = this.post('/pageOrgByName')
    info = this.get('/getOrgInfoByCode')
    getChildListByCode = this.get('/getChildListByCode')
    getParentByCode = this.get<{ isRoot: 0; code: string }, { id: string }[] | undefined>(
      '/getParentByCode',
    )
    getNextChildListByType = this.get('/getNextChildListByType')
  },
)
