import { usePage } from '@/platform/pages'
import { service } from '@/service'
import { useDetail } from '@/ui/patterns/detail'
import type { BankDeposit } from './records'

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

export function useDepositDetail() {
  const id = usePage()?.query.id ?? ''
  const { data } = useDetail(() => service.BankDeposites.getDetailById<DepositDetail>({ id }))
  return { id, deposit: data }
}
