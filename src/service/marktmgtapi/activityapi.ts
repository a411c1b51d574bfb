import { BaseService, serviceDecorator } from '@/config/service'

/** Promotion activities. */
export default serviceDecorator(
  { namespace: 'activity', prefix: 'marktmgtapi', url: 'bc-mktmanage' },
  class extends BaseService {
    pageActivityBasis = this.post('/activityBasis/pageActivityBasis')
    getActivityBasisById = this.getByFields<{ id: string; optType: number }>(
      '/activityBasis/getActivityBasisById',
      'id',
      'optType',
    )
    getCouponRule = this.get('/couponAct/getCouponRule')
    getActTargetByActId = this.post('/activityTargetMember/getActTargetByActId')
    getProgramList = this.get('/marketingScheme/selectMarketingScheme')
    queryMetaDataList = this.post('/activityMeta/queryMetaDataList')
    queryMetaAttrValList = this.post('/activityMeta/queryMetaAttrValList')
    getActivitySingleDetail = this.get('/activitySingle/detail')
    getDirectDescent = this.post('/activityProductPrice/getDirectDescent')
    getOrgType = this.post('/goodsPurchasePrice/getOrgType')
  },
)
