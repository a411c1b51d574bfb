import { service } from '@/service'
import { useStore } from '@/store'
import { formatAmount, formatDate } from '@/utils/format'
import { appChannel } from './records'

export const today = () => formatDate(new Date())

/** How much of a business day's cash the station still has to pack. */
export async function pendingAmount(businessDay: string): Promise<string> {
  const { data } = await service.Packagent.getStatisticsByBusinessDayAndStationCode({
    businessDay,
    packageChannel: appChannel,
    stationCode: useStore().user.info.orgCode,
  })
  return formatAmount(data?.prePackageAmount)
}
