/*
 * Runs two follow-ups in memory: defects that stores have to mend after an inspection, and
 * problems that they report themselves. A defect goes from new through signing, mending and
 * submitting to a verdict, and a rejected one can be submitted again. A reported problem is
 * handled after a delay and then signed as solved or not; if not, it is handled once more. Lists
 * show only what lies within the caller's organisation, and defects for acceptance only to their
 * acceptor.
 */
import type {
  AcceptanceRow,
  NewTicket,
  Reform,
  ReformRow,
  Ticket,
  TicketClass,
  TicketRow,
} from '../src/service/dryopapi/supervisoryManagement/follow-up.types'
import { daysAgo, paged, soon, under, type Call, type Handlers } from './answers'
import type { Chain, Person } from './data/chain'
import type { Organisation } from './data/organisations'
import { accept, posts, refuse, within } from './supervision'

const status = (code: number) => `SV_REFORM_STATUS-${code}`
/**
 * The numbers don't follow the course of a defect: NEW has 5 but comes first. The order of the
 * names here has to fit the codes 1 to 5.
 */
const [TO_RECTIFY, TO_ACCEPT, ACCEPTED, REJECTED, NEW] = [1, 2, 3, 4, 5].map(status)

const picture = 'example/shelf.svg'
const pictures = [{ pic: picture, picThumb: picture }]

/** What the first store has had to mend so far: status, whether it appealed, problem, reply, verdict. */
const history = [
  [NEW, 0, '收银台旁促销堆头缺少价格标识', '', ''],
  [TO_RECTIFY, 0, '冷藏柜温度记录缺少周三晚间一次', '', ''],
  [REJECTED, 0, '洗车液货架有三个空排面', '已补货', '照片中仍有一个空排面'],
  [REJECTED, 1, '门头灯箱右侧不亮', '灯箱由物业负责维修', '请联系物业并反馈维修日期'],
  [TO_ACCEPT, 0, '两名员工未佩戴工牌', '已补发工牌并完成培训', ''],
  [TO_ACCEPT, 1, '临期面包未单独存放', '检查时正在下架登记', ''],
  [ACCEPTED, 0, '地面有积水未及时清理', '已清理并放置提示牌', '审批通过'],
] as const

/** Classes of tickets: business lines, their regions, and what is worked on there. */
const classes: Record<string, Record<string, string[]>> = {
  便利店业务: { 商品管理: ['缺货', '质量问题', '价格异常'], 设备设施: ['冷藏柜', '收银终端'] },
  加油业务: { 加油现场: ['加油机', '照明'] },
  会员业务: {},
}

/**
 * One stored object serves the store's list, the acceptor's list and both details, so a change
 * made by one side shows on the other at once.
 */
interface StoredReform extends Reform, ReformRow, AcceptanceRow {
  status: string
  actionName: string
  stationName: string
  issueNote: string
  id: string
  /**
   * Acceptance finds its record by this id and not by the id of the record itself.
   */
  currentFlow: { id: string }
}

interface StoredTicket extends Ticket, TicketRow {
  id: string
  code: string
  content: string
  createTime: string
  /**
   * Kept beside the organisation's name because lists are limited by code.
   */
  orgCode: string
}

const [UNSIGNED, SOLVED, UNSOLVED] = ['0', '1', '2']

/** What stores mend after an inspection and who accepts it; and the problems that they report. */
export function rectification({ supervision, organisation, people }: Chain): Handlers {
  const { visits, stations, nextId } = supervision
  const { supervisor } = people

  // The given fields come last and override the defaults, which is how a found issue keeps its own
  // id and deadline. The station's parent must exist, as it becomes the accepting organisation.
  const record = (
    station: Organisation,
    acceptor: Person,
    fields: Pick<StoredReform, 'issueNote'> & Partial<StoredReform>,
  ): StoredReform => ({
    id: nextId(),
    status: NEW,
    appealed: 0,
    actionName: '城区便利店月度督导',
    stationName: station.name,
    actionTime: daysAgo(6, '09:20:00'),
    acceptOptId: acceptor.userId,
    acceptOptName: acceptor.realname,
    acceptOrgId: organisation(station.parentCode)!.id,
    acceptOrgCode: station.parentCode,
    acceptOrgName: organisation(station.parentCode)!.name,
    reformOrgId: station.id,
    reformOrgCode: station.code,
    reformOrgName: station.name,
    reformDeadline: daysAgo(-4, '23:59:59'),
    itemHandle: '当班人员立即整改，并拍照反馈',
    issue: { pictures, attachments: [] },
    pictures: [],
    attachments: [],
    currentFlow: { id: nextId() },
    ...fields,
  })

  // The status here is the text from history and hides the function of that name. Pictures of the
  // repair appear only where there is a reply, and a film only for the replies at positions 3 and
  // 5.
  const records = history.map(([status, appealed, issueNote, reformNote, acceptNote], index) =>
    record(stations[0]!, supervisor, {
      status,
      appealed,
      issueNote,
      reformNote,
      acceptNote,
      pictures: reformNote ? pictures : [],
      attachments:
        reformNote && index % 2 ? [{ url: 'example/done.mp4', name: '整改过程.mp4' }] : [],
      issue: { pictures, attachments: index ? [] : [{ url: 'example/a.mp4', name: '现场.mp4' }] },
    }),
  )

  /** The stores hear of what was found once the visit is handed in. */
  function addFound() {
    // Runs before each list, so it has to bear repetition. An issue whose id is already recorded
    // is skipped, which avoids duplicates and keeps the progress made since.
    for (const { actionName, actionTime, station, supervisor, items, status } of visits) {
      if (status !== 'SV_ACTION_STATUS-4') continue
      for (const issue of items.flatMap(({ issues }) => issues)) {
        if (records.some(({ id }) => id === issue.id)) continue
        const { id, issueNote, itemHandle, reformDeadline } = issue
        // An issue can name another store than the one visited. If that is not among the known
        // stations, the visited one has to mend it.
        const target = stations.find((org) => org.id === String(issue.reformOptOrgId)) ?? station
        const found = { id, issueNote, itemHandle, issue, actionName, actionTime }
        records.push(record(target, supervisor, { ...found, reformDeadline: reformDeadline! }))
      }
    }
  }

  // Ids are stored as text, so one that comes as a number still matches. The refusal is thrown
  // here, while the routes return theirs.
  const find = (id: unknown) => {
    const found = records.find((row) => row.id === String(id))
    if (!found) throw refuse('整改单不存在或已删除')
    return found
  }
  const list = (statuses: string[], { org }: Call) => {
    // New issues enter the records only here, so this must come before the filter or they would be
    // missing from the first list.
    addFound()
    return records.filter(
      ({ status, reformOrgCode }) => statuses.includes(status) && within(org, reformOrgCode),
    )
  }

  const classRows: (TicketClass & { pid: string })[] = Object.entries(classes).flatMap(
    ([first, regions], i) => [
      { id: `${i + 1}`, pid: '', clazzName: first },
      ...Object.entries(regions).flatMap(([second, projects], j) => [
        { id: `${i + 1}${j + 1}`, pid: `${i + 1}`, clazzName: second },
        ...projects.map((clazzName, k) => ({
          id: `${i + 1}${j + 1}${k + 1}`,
          pid: `${i + 1}${j + 1}`,
          clazzName,
        })),
      ]),
    ],
  )
  const className = (id: string) => classRows.find((row) => row.id === id)?.clazzName

  // The code joins the short date with the last three characters of a fresh id, so 2031-05-04
  // gives FK310504 and those three. That id is a second one, not the id of the ticket.
  const ticket = (
    {
      firstId,
      secondId,
      thirdId,
      postname,
      content,
      pictures,
    }: Omit<NewTicket, 'orgLevel' | 'postid' | 'files'>,
    { realname }: Person,
    org: Organisation,
    createTime = daysAgo(0),
  ): StoredTicket => ({
    id: nextId(),
    code: `FK${createTime.slice(2, 10).replaceAll('-', '')}${nextId().slice(-3)}`,
    status: '1',
    content,
    createTime,
    createUser: realname,
    createUsername: realname,
    createOrg: org.name,
    orgCode: org.code,
    firstName: className(firstId)!,
    secondName: className(secondId)!,
    thirdName: className(thirdId)!,
    postname,
    files: pictures.map(({ pic }) => pic),
    signStatus: UNSIGNED,
  })
  // Resets the signature, so a ticket that was signed as unsolved has to be signed again after the
  // new attempt.
  const handle = (row: StoredTicket) =>
    Object.assign(row, {
      status: '2',
      signStatus: UNSIGNED,
      signContent: '',
      handleMethod: '已联系维保单位，更换配件后恢复正常',
      handleFiles: [picture],
    })
  // Only a solved ticket moves on to '3'; any other answer leaves it at '2', among the handled
  // ones.
  const sign = (row: StoredTicket, signStatus: string, signContent: string) =>
    Object.assign(row, { signStatus, signContent, status: signStatus === SOLVED ? '3' : '2' })

  // The ids have to match those that classRows builds from positions, so reordering classes would
  // give these tickets other names.
  const reported = [
    ['121', '冷藏柜温度显示不准，夜间升至10℃'],
    ['122', '二号收银终端扫码枪失灵'],
    ['111', '冰泉天然水连续三天缺货'],
    ['121', '冷饮柜门封条脱落'],
  ] as const
  const tickets = reported.map(([thirdId, content], index) =>
    ticket(
      {
        firstId: '1',
        secondId: thirdId.slice(0, 2),
        thirdId,
        postname: '便利店主管',
        content,
        pictures: thirdId === '111' ? pictures : [],
      },
      people.manager,
      stations[0]!,
      daysAgo(index + 1, '10:20:00'),
    ),
  )
  const [cold, scanner, , seal] = tickets
  // Handling must come before signing, because it clears the signature. The third ticket is left
  // out and stays at '1', so together the four cover open, handled, unsolved and solved.
  for (const row of [cold!, scanner!, seal!]) handle(row)
  sign(scanner!, UNSOLVED!, '扫码枪仍时好时坏')
  sign(seal!, SOLVED!, '已修好，运行正常')
  const findTicket = (id: unknown) => {
    const found = tickets.find((row) => row.id === String(id))
    if (!found) throw refuse('反馈单不存在或已删除')
    return found
  }

  return under('/dryopapi/supopsrv', {
    ...under('/mgta/reform', {
      'POST /page': (call) => accept(paged(list(call.body.reformStatusList, call), call.body)),
      'GET /detail': ({ query }) => accept(find(query.reformId)),
      'POST /sign': ({ body }) => {
        const row = find(body.id)
        // Signing is possible only once; a second call would otherwise throw a submitted or
        // accepted defect back to mending.
        if (row.status !== NEW) return refuse('该问题已签收')
        row.status = TO_RECTIFY!
        return accept(null, '签收成功')
      },
      'POST /submit': ({ body }) => {
        const row = find(body.id)
        // Just these two states block a submission. A rejected defect may come again, and a new
        // one may be submitted without being signed first.
        if (row.status === TO_ACCEPT) return refuse('该问题已提交，请等待验收')
        if (row.status === ACCEPTED) return refuse('该问题已验收')
        const { reformNote, pictures, attachments, appealed } = body
        Object.assign(row, { reformNote, pictures, attachments, status: TO_ACCEPT })
        // An appeal takes the same way as a repair and waits for acceptance too; only this number
        // tells them apart.
        row.appealed = Number(appealed)
        return accept(null, '提交成功')
      },
    }),
    ...under('/mgta/reform-accept', {
      'POST /page': (call) => {
        const rows = list([call.body.status], call)
        // Being in the right organisation isn't enough here: an acceptor sees only the records
        // that name him.
        const own = rows.filter(({ acceptOptId }) => acceptOptId === call.user.userId)
        return accept(paged(own, call.body))
      },
      'GET /detail': ({ query }) => accept(find(query.reformId)),
      'POST /accept': ({ body, user }) => {
        const row = records.find(({ currentFlow }) => body.flowIds.includes(currentFlow.id))
        // An unknown flow leaves row undefined and is refused by this check as well. Of several
        // flow ids only the first matching record is judged.
        if (row?.status !== TO_ACCEPT) return refuse('该问题已验收')
        if (row.acceptOptId !== user.userId) return refuse(`请由${row.acceptOptName}验收`)
        // Any status other than this one counts as a rejection.
        row.status = body.status === 'SV_ACCEPT_FLOW_STATUS-2' ? ACCEPTED! : REJECTED!
        row.acceptNote = body.acceptNote
        return accept(null, '验收完成')
      },
    }),
    ...under('/mgta/feedback', {
      'POST /page': ({ body, org }) => {
        const own = tickets.filter(
          ({ status, orgCode }) => status === body.status && within(org, orgCode),
        )
        return accept(paged(own, body))
      },
      'GET /detail': ({ query }) => accept(findTicket(query.id)),
      'POST /save': ({ body, user, org }) => {
        const row = ticket(body, user, org)
        tickets.unshift(row)
        // The ticket is listed at '1' first and moves to '2' after the delay.
        soon(() => handle(row))
        return accept()
      },
      'POST /sign': ({ body }) => {
        const row = sign(findTicket(body.id), body.signStatus, body.signContent)
        // An unsolved ticket shows its signature until the delay is over; then it is handled again
        // and waits for a new one.
        if (body.signStatus === UNSOLVED) soon(() => handle(row))
        return accept()
      },
    }),
    'GET /mgtb/clazz': ({ query }) =>
      accept(classRows.filter(({ pid }) => pid === (query.pid ?? ''))),
    'GET /mgtb/userinfo/getCurrentOrgLevelPost': ({ org }) => accept(posts(org)),
    'GET /mgtb/userinfo/getUpperOrgLevelPost': ({ org }) =>
      accept(posts(organisation(org.parentCode) ?? org)),
  })
}
