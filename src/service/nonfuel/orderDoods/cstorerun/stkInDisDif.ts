import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'StkInDisDif', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    pageStkInDisDifList = this.post('/disDifApply/pageStkInDisDifList')
    getPluList = this.post('/disDifApply/getPluList')
    getStoRecList = this.post('/stoRec/pageStoRecList')
    save = this.post('/disDifApply/save')
    delete = this.post('/disDifApply/delete')
    account = this.post('/disDifApply/account')
  },
)
