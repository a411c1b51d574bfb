/*
 * Serves risk events, name lists and the reviews of changes to those lists, all generated when
 * risk is called and kept in memory. Reviews hold the very entry objects that the libraries list,
 * so approving one changes what the name list requests answer. An entry's auditStatus marks it as
 * under review until the review is decided. The tables further down supply the codes, libraries
 * and dimensions, and several of them are tied together by position.
 */
import type { NameListEntry } from '../src/service/riskmgtapi/namelistView'
import type { RiskEventCheck, RiskEventDetail } from '../src/service/riskmgtapi/riskEvents'
import { daysAgo, fail, ok, paged, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { minutesAgo } from './data/deliveries'

/** Risk events to check, the name lists, and the reviews of their changes. */
export function risk({ people, organisation }: Chain): Handlers {
  // This reads constants declared further down, so risk may only be called once the module has
  // loaded.
  const events = Array.from({ length: 24 }, (_, index) =>
    riskEvent(index, organisation(people.manager.orgCode)!.name),
  )
  // The number comes as text from a query, hence Number().
  const eventOf = ({ eventsNo }: Json) => {
    const event = events.find((event) => event.eventsNo === Number(eventsNo))
    if (!event) throw fail('B_B16_001001', '风险事件不存在')
    return event
  }

  // Everything follows from the index, which makes the lists the same on each start apart from the
  // times. Every fourth entry, beginning with index 2, has no namelistStatus, and higher indexes
  // expire sooner.
  const makeEntry = (
    { typeCode, typeName, entry }: (typeof libraries)[number],
    index: number,
  ): NameListEntry => ({
    id: `${typeCode}-${index + 1}`,
    typeName,
    namelistType: typeCode,
    ...entry(index),
    namelistStatus: index % 4 === 2 ? undefined : 1,
    expireTime: daysAgo(-180 + index, '23:59:59'),
    namelistRemark: index % 3 ? '' : '多次异常交易，经核查后列入',
    namelistSource: String(1 + (index % 3)),
    createByName: people.supervisor.realname,
    createTime: daysAgo(30 + index, '10:12:00'),
    updateByName: people.manager.realname,
    updateTime: daysAgo(index + 1, '16:40:00'),
    orgName: organisation(people.supervisor.orgCode)!.name,
    updateOrgName: organisation(people.manager.orgCode)!.name,
  })
  const entries = libraries.flatMap((library) =>
    Array.from({ length: library.count }, (_, index) => makeEntry(library, index)),
  )
  // Chosen once at the start, so later status changes do not alter which entries the reviews refer
  // to.
  const enabled = entries.filter(({ namelistStatus }) => namelistStatus)
  /** Names that no library holds yet. */
  const added = (index: number, count = 1) => {
    // Numbers begin behind the library's own and leave four places per review, the size of an
    // import. Review 2 starts at 14 + 8 = 22 and gets the ids BL01-23 to BL01-26.
    const library = libraries[index % 2]!
    const from = library.count + index * 4
    return Array.from({ length: count }, (_, place) => makeEntry(library, from + place))
  }

  /** Changes that manager and supervisor made on a computer; each waits for somebody else. */
  const reviews = Array.from({ length: 26 }, (_, index) => {
    // Types cycle through 1 to 6. The first eight reviews wait; the later ones are spread over 2,
    // 3 and 4, so review 8 gets 2 + 2 = 4.
    const auditType = 1 + (index % 6)
    const auditStatus = index < 8 ? waiting : approved + (index % 3)
    const target =
      entries.find(({ id }) => id === underReview[index]) ?? enabled[index % enabled.length]!
    // Marks the library's own entry, as target is no copy.
    if (index in underReview) target.auditStatus = waiting
    // Settled additions fall on places 12, 18 and 24, which are all approved, so they name an
    // entry the library already has. Settled imports fall on 8, 14 and 20, all with status 4, so
    // their names stay out of the libraries.
    const isNew = auditType === kind.import || (auditType === kind.add && auditStatus === waiting)
    const subjects = isNew ? added(index, auditType === kind.import ? 4 : 1) : [target]
    const [entry] = subjects as [NameListEntry]
    const { realname, staffENo } = index % 12 < 6 ? people.manager : people.supervisor
    // The copies in before and after keep the detail page unchanged when a decision later alters
    // the entry. For types without an entry in changes the spread adds nothing.
    return {
      auditNo: `FH${202700 + index}`,
      auditType,
      auditStatus,
      startedBy: staffENo,
      contents:
        auditType === kind.import
          ? '名单导入模板.xlsx'
          : `${entry.typeName} ${entry.namelistValue}`,
      createTime: minutesAgo(180 + 1320 * index),
      createByName: realname,
      subjects,
      /** As it was when the change was made, and as it is to be. */
      before: { ...entry },
      after: { ...entry, ...changes[auditType] },
    }
  })
  const reviewOf = ({ auditNo }: Json): Json => {
    const review = reviews.find((review) => review.auditNo === auditNo)
    if (!review) throw fail('B_B16_002001', '复核单不存在')
    return review
  }
  const decide =
    (status: number) =>
    ({ body }: Call) => {
      // All reviews are found and checked before any is touched, so one unknown or settled number
      // leaves the whole batch as it was.
      const wanted = body.auditNos.map((auditNo: string) => reviewOf({ auditNo }))
      if (wanted.some(({ auditStatus }: Json) => auditStatus !== waiting)) {
        return fail('B_B16_002002', '复核单已处理，请刷新后重试')
      }
      for (const review of wanted) {
        const { auditType, subjects } = review
        review.auditStatus = status
        for (const entry of subjects) delete entry.auditStatus
        // Statuses 3 and 4 only lift the mark from the entries; the libraries stay as they are.
        if (status !== approved) continue
        // Removal finds the entry by identity, which works because subjects holds the object from
        // entries. New names go to the front and so appear first in the list.
        if (auditType === kind.remove) entries.splice(entries.indexOf(subjects[0]), 1)
        else if (auditType === kind.add || auditType === kind.import) entries.unshift(...subjects)
        else Object.assign(subjects[0], changes[auditType])
      }
      return ok()
    }

  return {
    ...under('/riskmgtapi/bc-riskmgt/riskEvents', {
      'POST /pageRiskEventsForApp': ({ body }) => {
        const { startTime, endTime } = body.data
        // Both ends of the period count.
        const wanted = events.filter(
          ({ transTime }) => transTime >= startTime && transTime <= endTime,
        )
        return ok(paged(wanted, body))
      },
      'GET /getRiskEventsDetail': ({ query }) => ok(eventOf(query)),
      'POST /pageRiskEventsAnnex': ({ body }) => ok(paged(eventOf(body.data).annexList, body)),
      'POST /handle': ({ body }) => {
        const { eventsNo, handleResult, remark, annexList } = body
        // The new annexList replaces the old one and is what pageRiskEventsAnnex then pages
        // through.
        Object.assign(eventOf({ eventsNo }), {
          eventsStatus: 2,
          handleResult,
          handleRemark: remark,
          annexList,
        })
        return ok()
      },
    }),
    'GET /riskmgtapi/bc-riskmgt/common/queryCodeData': ({ query }) =>
      ok([{ children: codes[query.type!]!.map((value, index) => ({ code: index + 1, value })) }]),
    ...under('/riskmgtapi/bc-riskmgt/nameListAudit', {
      'POST /pageNameListAudit': ({ body, user }) => {
        const { contents, auditStatus, listType } = body.data
        // With listType 1 only the user's own reviews pass, with any other value only those of
        // others. An auditStatus of 1 means waiting, any other set value means settled in
        // whichever way, and none means both.
        const wanted = reviews.filter(
          (review) =>
            (review.startedBy === user.staffENo) === (listType === 1) &&
            review.contents.includes(contents) &&
            (!auditStatus || (review.auditStatus === waiting) === (auditStatus === 1)),
        )
        return ok(paged(wanted, body))
      },
      'POST /getAuditDetail': ({ body }) => {
        const { auditType, contents, createTime, createByName, subjects, before, after } =
          reviewOf(body)
        // An import is answered with its file and counts instead of an entry; its names come from
        // getImportNameListSuccessOrFailData, where any flag but '1' gives an empty page.
        if (auditType === kind.import) {
          return ok({
            auditDetail: {
              namelistFileName: contents,
              namelistTotal: subjects.length,
              namelistSccCnt: subjects.length,
              namelistFailCnt: 0,
              createByName,
              createTime,
            },
          })
        }
        const created = { createByName, createTime }
        // Only an update gets updateDetail; for other types false is spread, which adds nothing.
        return ok({
          detailData: { ...named(before), ...created },
          ...(auditType === kind.update && { updateDetail: { ...named(after), ...created } }),
        })
      },
      'POST /getImportNameListSuccessOrFailData': ({ body }) =>
        ok(
          paged(body.data.successFlag === '1' ? reviewOf(body.data).subjects.map(named) : [], body),
        ),
      'POST /auditCancel': decide(4),
      'POST /auditReject': decide(3),
      'POST /auditApprove': decide(approved),
    }),
    ...under('/riskmgtapi/bc-riskmgt/rs/namelist', {
      'GET /type/auth/tree': () => ok(tree),
      'GET /type/init': ({ query }) =>
        ok(
          query.isNewNamelist === '1'
            ? { currentDims: dimensions.slice(0, 2), currentSubDims: dimensions.slice(2) }
            : describe(entries, query.typeCode),
        ),
      'GET /type/listWhiteRulesByType': () => ok(whiteRules),
      'POST /currentNamelist': ({ body }) => {
        const { namelistValue, namelistType } = body.data
        const wanted = entries.filter(
          (entry) =>
            entry.namelistType === namelistType && entry.namelistValue!.includes(namelistValue),
        )
        return ok(paged(wanted, body))
      },
      'POST /changeNamelistStatus': ({ body }) => {
        // Takes effect at once and creates no review. Ids that match no entry are passed over.
        for (const entry of entries) {
          if (body.ids.includes(entry.id)) entry.namelistStatus = body.namelistStatus
        }
        return ok()
      },
    }),
  }
}

const waiting = 1
/**
 * Rejecting and cancelling have no names here; decide gets them as 3 and 4.
 */
const approved = 2
/**
 * The generated reviews count through these numbers, so they must stay 1 to 6 without a gap.
 */
const kind = { add: 1, update: 2, import: 3, enable: 4, disable: 5, remove: 6 } as const

/** What such a change makes of an entry. */
const changes: Record<number, Partial<NameListEntry>> = {
  [kind.update]: { expireTime: daysAgo(-365, '23:59:59') },
  [kind.enable]: { namelistStatus: 1 },
  [kind.disable]: { namelistStatus: 0 },
}

/** Entries whose change waits for its review, by the review's place. */
const underReview: Record<number, string> = {
  1: 'WL01-2',
  3: 'BL01-3',
  4: 'BL01-4',
  5: 'BL02-2',
  7: 'BL01-2',
}

/**
 * A value's code is its place counted from 1, so inserting one in the middle renumbers those
 * behind it.
 */
const codes: Record<string, string[]> = {
  RISK_LEVEL: ['低风险', '中风险', '高风险', '高危'],
  SCENE_EVENT_TREE: ['油品销售', '加油卡充值', '电子券核销', '非油商品退货'],
  RISK_TYPE_TREE: ['套取优惠', '异常退款', '盗刷', '虚假交易'],
}

/**
 * In the order of SCENE_EVENT_TREE, because riskEvent uses one index for both: kind 1 gives
 * bizLine 2, the card top-up, and the rule about top-ups.
 */
const strategies = [
  '同一会员 24 小时内在不同油站加油超过 5 次',
  '同一张加油卡 1 小时内充值超过 3 次',
  '同一终端 10 分钟内核销电子券超过 8 张',
  '退货金额超过当日同类商品销售额的 50%',
]

/**
 * One object serves the list, the detail and the attachments.
 */
type StoredEvent = RiskEventDetail & Pick<RiskEventCheck, 'annexList'>

/**
 * For index 1 this gives kind 1, status 2 and amounts of 337.5 and 317.5, from 540 minutes ago.
 * Only status 2 comes with a result and a remark. The local kind hides the module's table of
 * change types.
 */
function riskEvent(index: number, orgName: string): StoredEvent {
  const kind = index % 4
  const status = [0, 2, 3, 0, 1][index % 5]!
  const amount = 200 + 137.5 * (index % 7)
  return {
    eventsNo: 20270100 + index,
    riskLevel: 1 + ((index * 3) % 4),
    // None where nobody has checked it.
    eventsStatus: status || undefined,
    transTime: minutesAgo(78 + 462 * index),
    bizLine: 1 + kind,
    ruleCode: `RC-0${kind + 1}7`,
    ruleStrategy: strategies[kind],
    riskType: 1 + ((index + 1) % 4),
    orgName,
    serialNo: `LS${9200731100 + 977 * index}`,
    bizSubjectType: 1 + (index % 3),
    bizSubjectId: `1000${48210 + 31 * index}`,
    orderAmount: amount,
    transAmount: amount - 20,
    ...(status === 2 && {
      handleResult: 2,
      handleRemark: '已联系车主核实，为车队集中加油，交易真实',
    }),
    annexList: [],
  }
}

/**
 * The order matters: the first two are the main dimensions and the rest the sub-dimensions of a
 * new list, and describe gives the first two to every library.
 */
const dimensions = [
  { dimField: 'memberNo', dimName: '会员号' },
  { dimField: 'plateNo', dimName: '车牌号' },
  { dimField: 'cardNo', dimName: '加油卡号' },
]

/** Reviews name the dimension, the library has its code. */
const named = (entry: NameListEntry): NameListEntry => ({
  ...entry,
  namelistDim: dimensions.find(({ dimField }) => dimField === entry.namelistDim)?.dimName,
})

const whiteRules = [
  { code: '17', value: '加油频次' },
  { code: '18', value: '充值频次' },
]

/**
 * A library without a group stands by itself in the tree. The counts must cover the ids in
 * underReview, and added relies on the first two places.
 */
const libraries = [
  {
    group: '黑名单',
    typeCode: 'BL01',
    typeName: '会员黑名单',
    count: 14,
    // Index 1 gives 48217 + 53 = 48270, and so the value 100048270.
    entry: (index: number) => ({
      namelistDim: 'memberNo',
      namelistValue: `1000${48217 + 53 * index}`,
    }),
  },
  {
    group: '黑名单',
    typeCode: 'BL02',
    typeName: '车辆黑名单',
    count: 5,
    entry: (index: number) => ({
      namelistDim: 'plateNo',
      namelistValue: `川A${61820 + 417 * index}`,
    }),
  },
  {
    group: '白名单',
    typeCode: 'WL01',
    typeName: '车队加油卡',
    typeWay: '2',
    count: 4,
    entry: (index: number) => ({
      namelistDim: 'cardNo',
      namelistValue: `9010${3300471 + 9 * index}`,
      // One of the rules no longer exists; one that stands alone comes as a number.
      immuneRule: index % 2 ? 17 : '17,99',
    }),
  },
  {
    typeCode: 'OB01',
    typeName: '观察名单',
    count: 2,
    entry: (index: number) => ({
      namelistDim: 'memberNo',
      namelistValue: `1000${70133 + index}`,
    }),
  },
]

const asNode = ({ typeCode, typeName, typeWay = '1' }: (typeof libraries)[number]) => ({
  typeCode,
  typeName,
  typeWay,
})

/**
 * Libraries are matched by groupName, so the names must equal their group exactly.
 */
const groups = [
  { groupCode: 'G1', groupName: '黑名单' },
  { groupCode: 'G2', groupName: '白名单' },
]

/**
 * Groups come first with their libraries as children, then ungrouped libraries as nodes on the
 * same level.
 */
const tree = [
  ...groups.map(({ groupName }) => ({
    groupName,
    children: libraries.filter(({ group }) => group === groupName).map(asNode),
  })),
  ...libraries.filter(({ group }) => !group).map(asNode),
]

/**
 * Counts the entries passed in at each call, so approved additions and removals show in typeCount.
 * BL01 gets ruleType 1 and the groups ['G1'], WL01 with its typeWay gets 3 and ['G2'], and OB01
 * gets 1 and an empty list.
 */
function describe(entries: NameListEntry[], code?: string) {
  const library = libraries.find(({ typeCode }) => typeCode === code)
  if (!library) throw fail('B_B16_003001', '名单库不存在')
  const { typeCode, typeName, typeWay, group } = library
  return {
    type: {
      ruleType: typeWay ? 3 : 1,
      typeCode,
      typeName,
      typeCount: entries.filter(({ namelistType }) => namelistType === typeCode).length,
      typeDims: dimensions.slice(0, 2).map(({ dimField }) => ({ value: dimField })),
      namelistGroups: groups
        .filter(({ groupName }) => groupName === group)
        .map(({ groupCode }) => groupCode),
    },
    dimsList: dimensions,
    groupsList: groups,
  }
}
