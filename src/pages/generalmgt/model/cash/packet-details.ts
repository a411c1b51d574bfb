import { usePage } from '@/platform/pages'
import { service } from '@/service'
import type { PackageDetail } from '@/service/generalmgtapi/packagent'
import { useDetail } from '@/ui/patterns/detail'
import { packetType, yuan } from './records'

export function usePacketDetail() {
  const id = usePage()?.query.id ?? ''
  const { data } = useDetail(() => service.Packagent.getDetailById({ id }))
  return { id, packet: data }
}

/** What applicant and approver see alike; each decides for itself when a remark is shown. */
export const packetRows = (packet: PackageDetail, withRemark: boolean) => [
  { label: '营业日', value: packet.businessDay },
  {
    label: '补缴封包所属营业日',
    value: packet.additionBusinessDay,
    when: String(packet.packageType) === packetType.makeUp && Boolean(packet.additionBusinessDay),
  },
  { label: '封包号', value: packet.packageNo },
  { label: '封包金额', value: yuan(packet.packageAmount) },
  { label: '封包现金类型', value: packet.depositsTypeName },
  { label: '封包类型', value: packet.packageTypeName },
  { label: '备注', value: packet.remark, when: withRemark },
]
