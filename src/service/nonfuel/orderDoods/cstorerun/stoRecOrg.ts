import { BaseService, serviceDecorator } from '@/config/service'

/** Receiving goods against a receipt note. */
export default serviceDecorator(
  { namespace: 'StoRecOrg', prefix: 'cstorerunapi', url: 'bc-procure' },
  class extends BaseService {
    pageStoRecList = this.post('/stoRec/pageStoRecList')
    getPluList = this.post('/stoRec/getPluList')
    stoRecNoteDt = this.post('/stoRec/stoRecNote')
    save = this.post('/stoRec/save')
    delete = this.post('/stoRec/delete')
    account = this.post('/stoRec/account')
    pares = <Bill extends object>(bill: Bill) => Object.assign(bill, { platform: 'APP' })
  },
)
