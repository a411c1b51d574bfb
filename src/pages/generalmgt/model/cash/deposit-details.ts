import { usePage } from '@/platform/pages'
import { service } from '@/service'
import { useDetail } from '@/ui/patterns/detail'

export function useDepositDetail() {
  const id = usePage()?.query.id ?? ''
  const { data } = useDetail(() => service.BankDeposites.getDetailById({ id }))
  return { id, deposit: data }
}
