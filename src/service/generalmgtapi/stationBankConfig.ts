import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

export interface BankAccount {
  bankAccountNo?: string
  bankName?: string
  bankAccountName?: string
  depositsModeName?: string
}

/** The bank account of a station's deposits. */
export default serviceDecorator(
  {
    namespace: 'StationBankConfig',
    prefix: 'generalmgtapi',
    url: 'bc-stationop/stationBankConfig',
  },
  class extends BaseService {
    page = this.post<CurrentPage & { page: number }, Rows<BankAccount>>('/page')
  },
)
