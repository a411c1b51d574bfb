import { BaseService, serviceDecorator } from '@/config/service'

/** Deposits of cash packets at the bank. */
export default serviceDecorator(
  { namespace: 'BankDeposites', prefix: 'generalmgtapi', url: 'bc-stationop/bankDeposites' },
  class extends BaseService {
    apply = this.post('/apply')
    deleteById = this.post('/deleteById')
    page = this.post('/page')
    approval = this.post('/approval')
    getDetailById = this.postForm(
      '/getDetailById',
      'application/x-www-form-urlencoded;charset:utf-8;',
    )
    uploadAttachments = this.post('/uploadAttachments')
  },
)
