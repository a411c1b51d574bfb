import type { Order } from '@/request'
import type { NoFilters } from '@/service/dryopapi/supervisoryManagement/follow-up.types'

/** What some lists of the supervision back end are always asked with. */
export const noFilters: NoFilters & { pageQuery: Order } = {
  planName: '',
  stationName: '',
  queryNote: '',
  cateCode: '',
  checkTime: { beginTime: '', endTime: '' },
  flowStatusList: [],
  pageQuery: { descs: '' },
}
