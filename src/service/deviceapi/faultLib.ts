/*
 * Pages through failure modes; one type serves as filter and row, so a filter has to include
 * `gzName` too.
 */
import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** A way in which devices fail. */
export interface FaultMode {
  gzName: string
}

export default serviceDecorator(
  { namespace: 'faultLib', prefix: 'devicemgtapi', url: 'bc-device/faultLibV2' },
  class extends BaseService {
    dictPageTree = this.post<CurrentPage<FaultMode>, Rows<FaultMode>>('/dict/pageTree')
  },
)
