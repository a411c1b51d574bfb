import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { CashApproval } from './packagent'

/** One to five approved packets, paid into the station's bank account together. */
export interface BankDeposit {
  id: number | string
  bankDepositsNo: string
  depositsAmount: number | string
  depositsStatus: number
  depositsType: number | string
  depositsTypeName: string
  createTime: string
}

export interface DepositDetail extends BankDeposit {
  bankAccountNo: string
  bankName: string
  bankAccountName: string
  depositsModeName: string
  bankDepositsTypeName: string
  depositsStatusName: string
  createByName: string
  approvedBy?: string
  approvedByName?: string
  approvedTime?: string
  approvalComments?: string
  cashPackageList?: {
    packageNo: string
    packageAmount: number | string
    approvedTime: string
    /** "empty" stands for none. */
    bankDepositsNo?: string
  }[]
  /** Keys of the attached pictures. */
  attachmentObsKeys?: string[]
}

/** Deposits of cash packets at the bank. */
export default serviceDecorator(
  { namespace: 'BankDeposites', prefix: 'generalmgtapi', url: 'bc-stationop/bankDeposites' },
  class extends BaseService {
    apply = this.post<{
      bankDepositsType: string
      depositsType: string
      depositsChannel: string
      depositsAmount: number
      /** Ids of the packets. */
      packageList: string[]
      stationCode: string
    }>('/apply')
    deleteById = this.post('/deleteById')
    page = this.post<CurrentPage, Rows<BankDeposit>>('/page')
    approval = this.post<CashApproval>('/approval')
    getDetailById = this.postForm<{ id: string }, DepositDetail>(
      '/getDetailById',
      'application/x-www-form-urlencoded;charset:utf-8;',
    )
    uploadAttachments = this.post<{
      businessId: number | string
      businessType: 0
      attachmentObsKeys: string[]
    }>('/uploadAttachments')
  },
)
