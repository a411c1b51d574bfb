import { BaseService, serviceDecorator } from '@/request'
import type { ApiResponse } from '@/request/request'

export default serviceDecorator(
  { namespace: 'DprodmgtBiz2', prefix: 'dryopapi', url: 'bc-dprodmgt' },
  class extends BaseService {
    queryDftDisPacketByPluIds = this.post('/bcDprodmgt/getDftDisPacketsByPluIds')
    getOptionValue = <T = unknown>({
      orgCode,
      optionCode,
      defaultValue,
    }: {
      orgCode: string
      optionCode: string
      defaultValue: string
    }) =>
      this.request<ApiResponse<T>>({
        url: `/sysOption/getSysOptionValue?orgCode=${orgCode}&optionCode=${optionCode}&defaultValue=${defaultValue}`,
        method: 'POST',
      })
  },
)
