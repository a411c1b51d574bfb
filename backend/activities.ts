/*
 * Builds a fixed set of 32 sample activities when the back end is created and answers list, detail
 * and crowd queries from it. The first 24 are price promotions and the other 8 are coupon
 * dispatches, each made from one of four templates by its index. Rows carry only the common
 * fields; the detail handlers find the row by id and then go back to its template by name for
 * rules and products. Smaller handlers serve oil and goods prices straight from the oils and the
 * store's goods.
 */
import { byId, daysAgo, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { oils } from './data/deliveries'

const business = { fuel: 1, goods: 2, both: 3 }
/**
 * Needs no further field, whereas timeType '2' comes with `weeks` and '3' with `days`.
 */
const daily = { timeType: '1' }

/** What each scheduled dispatch hands out. */
const dispatches = [
  {
    name: '加油满200减15',
    businessType: business.fuel,
    // A day that stands alone comes as a number.
    time: { timeType: '2', weeks: 5 },
    rule: { fuelNo: '1', costShareType: 0, costShareRatio: 50, singleCount: 2, totalAmount: null },
    validity: { validPeriodType: 1, validStart: 1, validEnd: 15 },
    coupon: {
      couponName: '汽油满减券',
      couponType: 10,
      useThresholdAmount: 200,
      couponAmount: 15,
      couponDescription:
        '单笔加注汽油满200元可用，每笔订单限用一张，不找零、不兑换现金，过期自动作废',
    },
  },
  {
    name: '洗车券月月送',
    businessType: business.goods,
    time: { timeType: '3', days: 1 },
    rule: { fuelNo: '', costShareType: 1, costShareAmount: 3, singleCount: 1, totalAmount: 20000 },
    validity: { validPeriodType: 1, validStart: 1, validEnd: 30 },
    coupon: {
      couponName: '洗车满减券',
      couponType: 10,
      useThresholdAmount: 25,
      couponAmount: 10,
      couponDescription: '限本站洗车机使用',
    },
  },
  {
    name: '生日礼券',
    businessType: business.both,
    time: daily,
    rule: { fuelNo: '', costShareType: 1, costShareAmount: 3, singleCount: 1, totalAmount: null },
    validity: { validPeriodType: 2 },
    coupon: {
      couponName: '生日九折券',
      couponType: 40,
      useThresholdAmount: 30,
      couponDiscount: 9,
      couponDescription: '香烟除外',
    },
  },
  {
    name: '夜间加油券',
    businessType: business.fuel,
    time: daily,
    rule: { fuelNo: '1', costShareType: 0, costShareRatio: 50, singleCount: 1, totalAmount: 8000 },
    validity: { validPeriodType: 2 },
    coupon: {
      couponName: '夜间汽油满减券',
      couponType: 10,
      useThresholdAmount: 150,
      couponAmount: 10,
      couponDescription: '21:00 至次日 6:00 加注汽油可用',
    },
  },
]

/** Promotion activities with their rules, products and target crowds. */
export function activities({ people, organisations, organisation, store, files }: Chain): Handlers {
  // An organisation of this type has to exist: its name goes in front of every activity's name, so
  // building the handlers would fail without it.
  const province = organisations.find(({ orgType }) => orgType === '20')!
  const stations = organisations.filter(({ orgType }) => orgType === '80')
  const station = organisation(people.manager.orgCode)!

  // Throws for a name that is not among the oils. As the promotions are built at once, renaming an
  // oil there without changing it here stops the whole back end from being created.
  const fuel = (name: string) => ({ productNo: oils.find((oil) => oil.name === name)!.code })
  // `to` is excluded. The ranges 0 to 23 and 22 to 27 used below share the goods at position 22,
  // so a product filter for those finds activities of both promotions.
  const goods = (from: number, to: number, fields: Json) =>
    store.goods.slice(from, to).map(({ pluCode }) => ({ productNo: pluCode, ...fields }))

  /** What is cheaper in each promotion, and when. */
  const promotions = [
    {
      name: '周末95号汽油直降',
      businessType: business.fuel,
      time: { timeType: '2', weeks: '6,7' },
      products: [
        {
          ...fuel('95号汽油'),
          discountType: 2,
          discountValue: 0.5,
          conditionType: null,
          singleCount: 0,
          quantityLimitType: null,
          actProductStationRDtoList: stations.slice(0, 3).map(({ code, name }, place) => ({
            stationCode: code,
            stationName: name,
            quantityLimitType: 8,
            quantityLimitValue: 100 + 50 * place,
          })),
        },
      ],
    },
    {
      name: '便利店第二件半价',
      businessType: business.goods,
      time: daily,
      products: goods(0, 23, {
        discountType: 6,
        discountValue: 75,
        conditionType: 2,
        conditionValue: 2,
        singleCount: 1,
        quantityLimitType: 13,
        quantityLimitValue: 20,
      }),
    },
    {
      name: '会员日柴油立减',
      businessType: business.fuel,
      time: { timeType: '3', days: '8,18,28' },
      products: [
        {
          ...fuel('0号柴油'),
          discountType: 2,
          discountValue: 0.3,
          conditionType: 1,
          conditionValue: 200,
          singleCount: 1,
          quantityLimitType: 2,
          quantityLimitValue: 3000,
        },
      ],
    },
    {
      name: '汽车用品满减',
      businessType: business.goods,
      time: daily,
      products: goods(22, 27, {
        discountType: 5,
        discountValue: 5,
        conditionType: 1,
        conditionValue: 40,
        singleCount: 1,
        quantityLimitType: 99,
      }),
    },
  ]

  // Index 25, for example, is a dispatch with place 1: id 88026, number HD202725, the second
  // template and up to six stations. It began 11 days ago and ends in 19.
  const activity = (index: number): Json => {
    const isSingle = index < 24
    // Counts from 0 again for the dispatches, so they also start with the first template and the
    // earliest dates.
    const place = isSingle ? index : index - 24
    // Cycles by 3 while the templates cycle by 4, so a pairing of organisations and template
    // returns only after 12 places; the 24 promotions cover each pairing twice.
    const orgs = [[province], stations.slice(0, 6), [station]][place % 3]!
    const { name: activityName, businessType } = (isSingle ? promotions : dispatches)[place % 4]!
    // Each place starts a day later: 0 began 12 days ago, 12 begins today and 13 tomorrow. Dates
    // and status are worked out when the handlers are built, not at each call.
    const begin = daysAgo(12 - place, '00:00:00')
    // Negative days lie ahead, so place 0 ends in 18 days and each further place a day later.
    const end = daysAgo(-18 - place, '23:59:59')
    return {
      id: String(88001 + index),
      activityType: isSingle ? 1 : 8,
      activityStatus: statusBetween(begin, end, place),
      businessType,
      activityNo: `HD${202700 + index}`,
      activityName: `${province.name},${activityName}`,
      schemeName: '春季促销方案',
      orgName: orgs.map(({ name }) => name).join(','),
      createByName: people.supervisor.realname,
      startActivityDate: begin,
      endActivityDate: end,
      beginTime: begin,
      endTime: end,
      activityDescription:
        place % 2
          ? '活动期间全天有效'
          : `${activityName}，每位会员均可参加，优惠在结算时自动扣减，不与其他活动同享`,
      frontEndPaperwork: activityName,
      activityOrgList: orgs.map(({ code, name }) => ({ orgCode: code, orgName: name })),
      activityOrderTypeRDto: { orderSubTypeContain: 0, allType: 0, orderSubTypeList: [11, 14] },
      activityMemberLimitRelDtoList: place % 2 ? [] : [{ limitType: 1, limitValue: 2 }],
    }
  }
  const all = Array.from({ length: 32 }, (_, index) => activity(index))

  const crowdFile = { sourceFileName: '沉睡会员名单.xlsx', sourceFileUrl: 'perm/crowd/88002.xlsx' }
  // The key joins a bucket name and the same path that the crowd's file list sends as
  // `sourceFileUrl`; the two have to agree for the listed file to be found. The file has no
  // content.
  files.set(`vudez-bc-mktmanage-pre:${crowdFile.sourceFileUrl}`, {
    type: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    bytes: new Uint8Array(),
  })
  // Shared by both kinds of crowd, so they report the same size and update time.
  const crowd = { targetNum: 18236, targetUpdateTime: daysAgo(1, '02:00:00') }
  const uploaded = { ...crowd, dataSource: 8, targetMemberFileList: [{ id: '1', ...crowdFile }] }
  // The other kind of crowd, described by conditions instead of a file. Its 'registerCity' label
  // holds numbers only; `queryMetaDataList` links that name to the class 'city', for which
  // `queryMetaAttrValList` then gives the names.
  const filtered = {
    ...crowd,
    dataSource: 7,
    updateType: 2,
    conditionType: 1,
    targetLabelList: [
      {
        labelName: '注册地市',
        codeName: 'registerCity',
        labelValueType: 11,
        labelValueOperator: 8,
        labelValue: cities.map((_, index) => index + 1).join(','),
      },
      {
        labelName: '近30天加油次数',
        codeName: 'fuelCount',
        labelValueType: 9,
        labelValueOperator: 7,
        labelValueMin: 2,
        labelValueMax: 10,
      },
    ],
    targetBehaviorList: [
      {
        behaviorName: '购买油品',
        behaviorStartDay: daysAgo(60).slice(0, 10),
        behaviorEndDay: daysAgo(1).slice(0, 10),
        behaviorTimeList: [
          { startTime: '06:00', endTime: '10:00' },
          { startTime: '17:00', endTime: '21:00' },
        ],
        stations: stations.slice(0, 2).map(({ name }) => ({ stationName: name })),
        happenType: 1,
        behaviorAttrList: [
          {
            behaviorAttributeName: '实付金额',
            codeName: 'paidAmount',
            attributeValueType: 9,
            attributeValueCalculate: 1,
            attributeValueOperator: 4,
            attributeValue: 500,
          },
          {
            behaviorAttributeName: '油品品类',
            codeName: 'fuelCategory',
            attributeValueType: 11,
            attributeValueOperator: 8,
            attrOptionValList: [{ attributeValueName: '汽油' }, { attributeValueName: '柴油' }],
          },
        ],
      },
    ],
    targetMemberGroupList: [{ groupName: '高价值车主', containType: 1 }],
  }

  // A filter that is empty, null or 0 is skipped. The first three fields must be equal, as text,
  // so '1' matches 1; the next three need only contain what was asked. Dates match when the two
  // periods overlap, compared as text, so both have to be sent: a comparison with a missing one is
  // false and drops the row.
  const isAsked = (row: Json, data: Json) =>
    ['activityType', 'activityStatus', 'businessType'].every(
      (field) => !data[field] || String(row[field]) === String(data[field]),
    ) &&
    ['activityNo', 'activityName', 'createByName'].every(
      (field) => !data[field] || row[field].includes(data[field]),
    ) &&
    (!data.productNo || productsOf(row).some(({ productNo }) => productNo === data.productNo)) &&
    row.startActivityDate <= data.endActivityDate &&
    row.endActivityDate >= data.startActivityDate

  // Goes by `frontEndPaperwork` because that holds the template's bare name, while `activityName`
  // has the province in front. Names must therefore be unique within a template list.
  const ruleOf = <Rule extends { name: string }>(rules: Rule[], row: Json) =>
    rules.find(({ name }) => row.frontEndPaperwork === name)
  // Dispatches are not among the promotions and get an empty list, so a search by product never
  // returns them.
  const productsOf = (row: Json) => ruleOf(promotions, row)?.products ?? []

  return {
    ...under('/marktmgtapi/bc-mktmanage', {
      'POST /activityBasis/pageActivityBasis': ({ body }) =>
        ok(
          paged(
            all.filter((row) => isAsked(row, body.data)),
            body,
          ),
        ),
      'GET /activityBasis/getActivityBasisById': ({ query }) => ok(byId(all, query.id)),
      'GET /couponAct/getCouponRule': ({ query }) => {
        // `byId` throws a refusal for an unknown id, so the row can be used without a check.
        const row = byId(all, query.activityId)
        // Expects the id of a dispatch, 88025 to 88032; the price promotions before them have no
        // entry in this list.
        const { time, rule, validity, coupon } = ruleOf(dispatches, row)!
        // The number follows the activity's: HD202724 gives coupon QM202724.
        const couponTemplates = [{ couponNo: `QM${row.activityNo.slice(2)}`, ...coupon }]
        return ok({
          actEffectTimeDto: { ...time, items: [{ beginTime: '08:00' }] },
          cycleRepeats: 1,
          intercept: '2',
          couponTemplateRules: [{ ...rule, ...validity, couponTemplates }],
        })
      },
      'POST /activityTargetMember/getActTargetByActId': ({ body }) =>
        ok(Number(body.id) % 4 === 2 ? uploaded : filtered),
      'POST /activityMeta/queryMetaDataList': () =>
        ok({
          activityTargetMbrFloatingFilterRDtoList: [
            {
              list: [{ id: '1', codeName: 'registerCity', codeType: '1', codeClass1Type: 'city' }],
            },
          ],
        }),
      'POST /activityMeta/queryMetaAttrValList': ({ body }) =>
        ok(
          body.codeClass1Type === 'city'
            ? cities.map((name, index) => ({ value: index + 1, name }))
            : [],
        ),
      'GET /activitySingle/detail': ({ query }) => {
        // The counterpart for price promotions, ids 88001 to 88024. The id comes as
        // `activityBasisId` here and as `activityId` for coupons.
        const { time, businessType, products } = ruleOf(
          promotions,
          byId(all, query.activityBasisId),
        )!
        // One test is enough, since each promotion is for either fuel or goods and none for both.
        const isFuel = businessType === business.fuel
        return ok({
          actEffectTimeDto: {
            ...time,
            items: [
              { beginTime: '08:00', endTime: '12:00' },
              { beginTime: '14:00', endTime: '18:00' },
            ],
          },
          actChannelDtoList: [{ channelType: 2 }, { channelType: 15 }],
          actRuleDto: {
            restrictedProductType: isFuel ? 1 : 2,
            gunMode: isFuel ? 10 : '',
          },
          productList: products,
        })
      },
      'POST /activityProductPrice/getDirectDescent': () =>
        ok(Object.fromEntries(oils.map(({ code, price }) => [code, (price * 0.86).toFixed(4)]))),
      'POST /goodsPurchasePrice/getOrgType': ({ body }) => {
        // Only the first code of the list counts. The result travels in the message, as type and
        // code with a slash between, and the data stays null. Because a message is passed along,
        // `ok` doesn't record this as a question that found nothing, and the `sparse` mode in
        // backend.ts leaves it alone.
        const org = organisation(body.orgCodeList[0])!
        return ok(null, `${org.orgType}/${org.code}`)
      },
    }),
    'POST /fuelsalesapi/bc-product/fuelGuidePrice/pageProvince': ({ body }) =>
      ok(
        paged(
          oils.map(({ code, price }) => ({ productNo: code, guidePricePerLiter: price })),
          body,
        ),
      ),
    'POST /fuelopapi/bc-product/fuelProduct/pageProduct': ({ body }) =>
      ok(
        paged(
          oils
            .filter(({ code }) => code === body.data.productNo)
            .map(({ name, group }) => ({ productName: name, categoryName: group })),
          body,
        ),
      ),
    ...under('/dryopapi/bc-dprodsrv/plu', {
      'POST /getMarketingPlu': ({ body }) =>
        ok(
          paged(
            store.goods.filter(({ pluCode }) => body.data.pluCodeList.includes(pluCode)),
            body,
          ),
        ),
      'POST /getPluPrc': () =>
        ok(store.goods.map(({ pluCode, sugPrice }) => ({ pluCode, salPrice: sugPrice }))),
    }),
    'POST /procuremgtapi/bc-procure/purPrice/getOrgPluMinMaxPurPrice': () =>
      ok(
        store.goods.map(({ pluCode, inInvPrice }) => ({
          pluCode,
          minPurPrice: inInvPrice,
          maxPurPrice: Number(inInvPrice) + 0.35,
        })),
      ),
  }
}

/** Ahead, running or over, as its dates say; some never got so far. */
function statusBetween(begin: string, end: string, place: number) {
  // The text form runs from year down to second with fixed widths, so comparing strings compares
  // moments.
  const now = daysAgo(0)
  if (now > end) return 7
  // Of the places that have begun, only 6 gets status 8; the next candidate, 13, doesn't start
  // until tomorrow.
  if (now > begin) return place % 7 === 6 ? 8 : 6
  // Reached by promotions from place 13 on: 13 % 4 is 1 and gives status 1, 14 gives 2, 15 gives 5
  // and 16 gives 3. Dispatches stop at place 7 and have all begun.
  return [3, 1, 2, 5][place % 4]
}

/**
 * A city's value is its position plus 1, so '成都' is 1 and '遂宁' is 10. The crowd filter and the
 * value list both count this way, and a new order here renumbers both together. The functions
 * using it run after the module has loaded, so it may stand below them.
 */
const cities = ['成都', '绵阳', '德阳', '乐山', '宜宾', '泸州', '南充', '自贡', '内江', '遂宁']
