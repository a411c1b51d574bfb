import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

export type Code = number | string
/** Absent where the back end doesn't know it. */
export type Price = Code | undefined

export interface ActivityRow {
  id: string
  activityType: Code
  activityStatus: Code
  activityNo: string
  activityName?: string
  schemeName: string
  orgName: string
  startActivityDate?: string
  endActivityDate?: string
}

/** What an activity is, whatever its type. */
export interface Activity {
  id: string
  activityType: Code
  activityStatus: Code
  activityNo: string
  activityName: string
  activityDescription?: string
  frontEndPaperwork?: string
  beginTime?: string
  endTime?: string
  businessType: Code
  activityOrgList?: { orgCode: Code; orgName: string }[]
  activityOrderTypeRDto?: {
    orderSubTypeContain: Code
    allType: Code
    orderSubTypeList?: Code[]
  }
  activityMemberLimitRelDtoList?: { limitType: Code; limitValue: Code }[]
}

/** When an activity's rules take effect. */
export interface EffectTime {
  timeType: Code
  /** Codes joined by ",", as are the days. */
  weeks?: Code
  days?: Code
  items?: { beginTime?: string; endTime?: string }[]
}

export interface Coupon {
  couponNo: string
  couponName: string
  couponType: Code
  useThresholdAmount: Code
  couponAmount: Code
  couponDiscount: Code
  couponDescription?: string
}

export interface TemplateRule {
  fuelNo: string
  costShareType: Code
  costShareRatio: Code
  costShareAmount: Code
  singleCount: Code
  totalAmount?: Code
  validPeriodType: Code
  validStart: Code
  validEnd: Code
  beginTime: string
  endTime: string
  couponTemplates?: Coupon[]
}

export interface CouponRule {
  actEffectTimeDto?: EffectTime
  cycleRepeats: Code
  intercept: Code
  couponTemplateRules?: TemplateRule[]
}

/** A product of an activity, whose record may know no more than its number. */
export interface ActivityProduct {
  productNo: string
  productName?: string
  /** Products that have one have their name too. */
  categoryNo?: string
  price?: Price
  cost?: Price
}

export interface StationLimit {
  stationCode: string
  stationName: string
  quantityLimitType: Code
  quantityLimitValue: Code
}

/** A product, group or category of goods with what it costs less. */
export interface SingleProduct extends ActivityProduct {
  categoryName?: string
  productGroupNo?: string
  productGroupName?: string
  discountType?: Code
  discountValue?: Code
  conditionType?: Code
  conditionValue?: Code
  singleCount?: Code
  quantityLimitType?: Code
  quantityLimitValue?: Code
  /** Limits that differ by station. */
  actProductStationRDtoList?: StationLimit[]
}

export interface SingleRule {
  actEffectTimeDto?: EffectTime
  actChannelDtoList?: { channelType: Code }[]
  actRuleDto?: { restrictedProductType: Code; gunMode?: Code }
  productList?: SingleProduct[]
}

/** A label that the customers have; an option label carries the codes of the chosen options. */
export interface TargetLabel {
  labelName: string
  codeName: string
  labelValueType: Code
  labelValueOperator: Code
  labelValue?: Code | Code[]
  labelValueMin?: Code
  labelValueMax?: Code
  /** The chosen options' names. */
  labelValueName?: string
}

export interface BehaviourAttribute {
  behaviorAttributeName: string
  codeName?: string
  attributeValueType: Code
  attributeValueCalculate?: Code
  attributeValueOperator: Code
  attributeValue?: Code
  attributeValueMin?: Code
  attributeValueMax?: Code
  attrOptionValList?: { attributeValueName: string }[]
}

export interface TargetFile {
  id: string
  sourceFileName: string
  /** Its key in the object storage. */
  sourceFileUrl: string
}

export interface TargetBehaviour {
  behaviorName: string
  behaviorStartDay: string
  behaviorEndDay: string
  behaviorTimeList?: { startTime: string; endTime: string }[]
  stations?: { stationName: string }[]
  happenType: Code
  behaviorAttrList?: BehaviourAttribute[]
}

/** The members whom an activity addresses: those of uploaded files, or those who meet conditions. */
export interface TargetCrowd {
  dataSource: Code
  conditionType: Code
  updateType: Code
  targetNum?: Code
  targetUpdateTime?: string
  targetMemberFileList?: TargetFile[]
  targetLabelList?: TargetLabel[]
  targetBehaviorList?: TargetBehaviour[]
  targetMemberGroupList?: { groupName: string; containType: Code }[]
}

export interface MetaData {
  codeName: string
  codeClass1Type: string
}

/** Promotion activities. */
export default serviceDecorator(
  { namespace: 'activity', prefix: 'marktmgtapi', url: 'bc-mktmanage' },
  class extends BaseService {
    pageActivityBasis = this.post<CurrentPage, Rows<ActivityRow>>(
      '/activityBasis/pageActivityBasis',
    )
    getActivityBasisById = this.getByFields<{ id: string; optType: number }, Activity | undefined>(
      '/activityBasis/getActivityBasisById',
      'id',
      'optType',
    )
    getCouponRule = this.get<{ activityId: string }, CouponRule | undefined>(
      '/couponAct/getCouponRule',
    )
    getActTargetByActId = this.post<{ id: string }, TargetCrowd | undefined>(
      '/activityTargetMember/getActTargetByActId',
    )
    getProgramList = this.get('/marketingScheme/selectMarketingScheme')
    queryMetaDataList = this.post<
      {
        searchKey: string
        codeType: string
        activityType: Code
        pageNo: number
        pageSize: number
      },
      { activityTargetMbrFloatingFilterRDtoList?: { list?: MetaData[] }[] } | undefined
    >('/activityMeta/queryMetaDataList')
    queryMetaAttrValList = this.post<
      { codeName: string; codeClass1Type: string; codeType: string; activityType: Code },
      { value: Code; name: string }[] | undefined
    >('/activityMeta/queryMetaAttrValList')
    getActivitySingleDetail = this.get<{ activityBasisId: string }, SingleRule | undefined>(
      '/activitySingle/detail',
    )
    /** Purchase prices by product number. */
    getDirectDescent = this.post<
      { provinceCode: string; productCodes: string[] },
      Record<string, Price> | undefined
    >('/activityProductPrice/getDirectDescent')
    /** Its message reads "type/code". */
    getOrgType = this.post<{ orgCodeList: Code[] }>('/goodsPurchasePrice/getOrgType')
  },
)
