import type { BankAccount } from '@/service/generalmgtapi/stationBankConfig'
import type { LabelRow } from '@/ui/patterns/label-rows.vue'

export const accountRows = (account: BankAccount): LabelRow[] => [
  { label: '银行账户', value: account.bankAccountNo },
  { label: '银行名称', value: account.bankName },
  { label: '账户名称', value: account.bankAccountName },
  { label: '缴存方式', value: account.depositsModeName },
]
