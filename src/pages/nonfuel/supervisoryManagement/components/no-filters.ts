/** What some lists of the supervision back end are always asked with. */
export const noFilters = {
  planName: '',
  stationName: '',
  queryNote: '',
  cateCode: '',
  checkTime: { beginTime: '', endTime: '' },
  flowStatusList: [],
  pageQuery: { descs: '' },
}
