import { BaseService, serviceDecorator } from '@/config/service'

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
