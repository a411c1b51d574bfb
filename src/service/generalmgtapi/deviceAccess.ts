import { BaseService, serviceDecorator } from '@/request'

/** Admission of handheld terminals. */
export default serviceDecorator(
  { namespace: 'deviceAccess', prefix: 'generalmgtapi', url: 'bc-stationop/deviceAccess' },
  class extends BaseService {
    /** Its answer's data is what the terminal reads. */
    internetQr = this.post<{
      stationCode: string
      deviceTypeEnglishName: 'HHT'
      deviceSerialNo: string
    }>('/internetQr')
  },
)
