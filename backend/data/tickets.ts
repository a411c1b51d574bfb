/*
 * Creates a station's sample work tickets and supplies the lists that a ticket form is filled
 * from: measures, risks and extra fields for each task type. workTickets turns each sample line of
 * state, type and name into a whole ticket. The state then decides which signatures, reasons,
 * closing checks and approvals it carries, so these agree with how far the work has come. Numbers
 * are derived from type and position, which lets a chosen measure point back to its entry in the
 * known list.
 */
import type { TicketApproval } from '../../src/service/deviceapi/processInfo'
import type {
  Measure,
  Risk,
  TypeField,
  TypeValues,
  WorkTicket,
} from '../../src/service/deviceapi/task'
import { daysAgo } from '../answers'
import type { Chain, Person } from './chain'

/** A ticket with what is asked for by itself. */
export interface StoredTicket extends WorkTicket {
  id: number
  taskCode: string
  taskType: string
  deptCode: string
  createTime: string
  /**
   * `checks` are chosen from knownMeasures and keep that entry's id as dictId; `supplements` are
   * free text outside the list.
   */
  parts: {
    workers: { taskPersonnel?: string }[]
    values: TypeValues
    table: TypeValues[]
    risks: Risk[]
    checks: Measure[]
    supplements: Measure[]
  }
  /** One list for each flow. */
  approvals: TicketApproval[][]
}

/** Safety measures before the work, during it and at its closing. */
const common = [
  ['作业人员已接受安全交底并签字', '作业区域已设置警戒和警示标识', '劳动防护用品佩戴齐全'],
  ['监护人全程在场', '作业内容与作业票一致'],
  ['工具和材料已清点，现场已清理', '警戒已撤除，设备恢复正常'],
]
/**
 * The outer position is the dictType, in the same order as in `common`, so a type with nothing for
 * a stage still needs an empty list there.
 */
const special: Record<string, string[][]> = {
  2: [
    ['动火点周围可燃物已清除，下水井口已封堵', '灭火器材已到位'],
    ['每两小时检测一次可燃气体浓度'],
    ['余火已熄灭，三十分钟内无复燃'],
  ],
  3: [['脚手架和安全带经检查合格'], ['作业人员安全带高挂低用'], []],
  6: [
    ['受限空间已清洗置换并隔离', '氧含量和有毒气体检测合格'],
    ['通风设备持续运行'],
    ['人员全部撤出并已清点人数'],
  ],
}

/**
 * The id joins type, stage and position: type 2 has 2000 to 2004 before the work, three common
 * measures and two special ones. Types without special measures get the common ones alone.
 */
export const knownMeasures = (taskType: string) =>
  common.flatMap((texts, dictType) =>
    // Works of this type are watched only before they begin.
    taskType === '1' && dictType === 1
      ? []
      : [...texts, ...(special[taskType]?.[dictType] ?? [])].map((dictInfo, index) => ({
          id: Number(taskType) * 1000 + dictType * 100 + index,
          taskType,
          dictType,
          dictInfo,
        })),
  )

const risks = [
  [1, '触电,机械伤害,物体打击,高处坠落,火灾爆炸,中毒窒息'],
  [0, '交叉作业,恶劣天气'],
  [2, '电焊,气割,打磨'],
] as const

/**
 * Risks of riskType 2 belong to task type '2' alone. 补充说明 is added at the end of riskType 1 and
 * has displayControl 2; for type '2' it is the seventh there, with id 2106.
 */
export const knownRisks = (taskType: string) =>
  risks
    .filter(([riskType]) => riskType !== 2 || taskType === '2')
    .flatMap(([riskType, names]) =>
      [...names.split(','), ...(riskType === 1 ? ['补充说明'] : [])].map((riskName, index) => ({
        id: Number(taskType) * 1000 + riskType * 100 + index,
        taskType,
        riskType,
        riskName,
        displayControl: riskName === '补充说明' ? 2 : 1,
      })),
    )

/**
 * A type without an entry gets ZY, both in the form and in the ticket number.
 */
const prefixes: Record<string, string> = {
  1: 'YB',
  2: 'DH',
  3: 'GC',
  4: 'DZ',
  5: 'LD',
  6: 'SX',
  7: 'DT',
  9: 'DL',
}

/** Placed in 1 risk analysis or 2 basic information, there in 1 a form or 2 a table. */
const field = (place: string, columnCode: string, columnName: string, control = 1, more = {}) => ({
  expendType: Number(place[0]),
  displayArea: Number(place[1]),
  columnCode,
  columnName,
  displayControl: control,
  ifRequired: 0,
  ...more,
})
/**
 * '12' is read digit by digit as expendType 1 and displayArea 2. The first entry carries the
 * heading of the table in its columnName, and the others are its columns.
 */
const gasTable = [
  field('12', 'tableTitle', '气体检测记录'),
  field('12', 'checkTime', '检测时间', 5, { ifRequired: 1 }),
  field('12', 'checkPlace', '检测部位', 1, { ifRequired: 1 }),
  field('12', 'gasValue', '可燃气体浓度(%)', 3, { ifRequired: 1 }),
]
const typeFields: Record<string, TypeField[]> = {
  2: [
    field('21', 'fireWay', '动火方式', 2, { dictType: 'PLEXO_DEVICE_DHFS', ifRequired: 1 }),
    field('11', 'fireDistance', '距油罐距离(米)', 4),
    ...gasTable,
  ],
  3: [field('21', 'workHeight', '作业高度(米)', 4, { ifRequired: 1 })],
  6: [field('21', 'spaceName', '受限空间名称', 1, { ifRequired: 1 }), ...gasTable],
}

/**
 * The first field is a carrier for the prefix: its columnName is the value itself, such as DH for
 * type '2'.
 */
export const fieldsOf = (taskType: string): TypeField[] => [
  field('21', 'taskCodePrefix', prefixes[taskType] ?? 'ZY'),
  ...(typeFields[taskType] ?? []),
]

/** State, task type and work of each sample ticket. */
const samples = `
1 1 便利店货架更换
1 3 罩棚灯具更换
3 2 卸油口扶手焊接
5 5 临时照明接线
26 4 2号加油机吊装就位
28 7 排水沟开挖
27 9 进站道路临时封闭
2 1 洗车机滚刷更换
2 2 罩棚立柱补焊
4 6 92号汽油罐清洗
4 2 站房钢梯焊接
7 3 形象标识牌维修
7 2 管道支架焊接
18 5 施工配电箱接线
15 3 监控立杆维修
15 1 站房外墙粉刷
24 2 围栏焊接加固
16 4 发电机吊装
23 6 隔油池清淤
25 3 罩棚檐口清洗
19 1 绿化带修整
21 7 电缆沟开挖`
  .trim()
  .split('\n')
  .map((line) => line.split(' ') as [state: string, taskType: string, taskName: string])

/** How far the tickets in a state have come: confirmed before the work, during it, at the closing. */
const confirmed = [4, 7, 15, 16, 18, 19, 23, 24, 25]
/**
 * These states are in `confirmed` too, so a ticket signed during the work is also signed before
 * it.
 */
const finished = [15, 19, 23, 24, 25]

/**
 * The default time is worked out at each call, so an approval given later gets its own moment.
 * approversRealname begins with a comma even for one name.
 */
export const approval = (by: Person, opinion = '', time = daysAgo(0)) => ({
  approverRealname: by.realname,
  approveTime: time,
  approveComment: opinion,
  approversRealname: `,${by.realname}`,
})

/**
 * Type '2' with id 4103 gives DH, the current year and 4103. The year is read at the call, not
 * from the ticket.
 */
export const ticketNumber = (taskType: string, id: number) =>
  `${prefixes[taskType] ?? 'ZY'}${new Date().getFullYear()}${id}`

/** Work tickets of a station at every step of their way, the newest first. */
export function workTickets({ people, organisation }: Chain): StoredTicket[] {
  const { clerk, manager } = people
  // The clerk's organisation must exist, since its name and code go into each ticket.
  const station = organisation(clerk.orgCode)!

  const tickets: StoredTicket[] = samples.map(([stateText, taskType, taskName], index) => {
    const state = Number(stateText)
    const id = 4101 + index
    // The lists begin with this month.
    const day = Math.min(index % 5, new Date().getDate() - 1)
    // Appointments, states 26 to 28, are dated two days ahead, while other work starts on the day
    // its ticket was created.
    const isAppointment = state >= 26
    const isOver = finished.includes(state)
    // Spread into the checks and supplements alike; an empty name means that the stage hasn't been
    // signed.
    const signed = {
      beforeCheckName: confirmed.includes(state) ? clerk.realname : '',
      ingCheckName: isOver ? clerk.realname : '',
    }
    // Spreading `false` adds nothing, so reasons exist just in the states that have them. The
    // first risk of each riskType is selected, as its id ends in 00. Closing measures appear in
    // states 23 to 25. A check's id is built from the ticket's: measure 2101 on ticket 4103 gives
    // 410300 + 1 + 20 = 410321, which leaves twenty numbers for each stage and 90 for the
    // supplement. Confirmed tickets carry an agreeing approval, except in state 4; states 5 and 28
    // carry a request for more detail.
    return {
      id,
      taskCode: ticketNumber(taskType, id),
      taskType,
      taskName,
      state,
      delayCount: 0,
      projectType: 1,
      projectName: `${station.name}日常维护`,
      declareDepartCode: station.code,
      declareDepartName: station.name,
      deptCode: station.code,
      createTime: daysAgo(day, day ? '08:20:00' : undefined),
      startTime: daysAgo(isAppointment ? -2 : day, '09:00:00'),
      endTime: daysAgo(isAppointment ? -2 : day, '16:00:00'),
      taskDepartName: '锦江油气设备维修有限公司',
      taskPosition: '加油区',
      operatorName: '何志强',
      guardianName: clerk.realname,
      jobType: '1',
      grade: index % 3 ? '2' : '1',
      taskTool: '手动工具',
      taskPlan: `${taskName}，完工后恢复营业`,
      applicantCode: clerk.userId,
      applicantName: clerk.realname,
      createBy: clerk.realname,
      ...(state === 3 && { backReason: '灭火器材未到位，请补充措施' }),
      ...(state === 24 && { closeRemark: '现场仍有焊渣，请清理' }),
      ...([16, 18].includes(state) && {
        cannelName: clerk.realname,
        cancelReason: '施工方案调整',
      }),
      ...(state === 18 && {
        cannelConfirmName: manager.realname,
        rejectReason: '作业已接近完成，请继续',
      }),
      parts: {
        workers: [{ taskPersonnel: '何志强' }, { taskPersonnel: '唐卫东' }],
        values: { fireWay: '1', fireDistance: '35', workHeight: '4.5', spaceName: taskName },
        table: [{ checkTime: daysAgo(day, '08:40:00'), checkPlace: '作业点', gasValue: '0' }],
        risks: knownRisks(taskType).map((risk) => ({
          ...risk,
          selectFlag: Number(risk.id % 100 === 0),
        })),
        checks: knownMeasures(taskType)
          .filter(({ dictType }) => dictType < 2 || [23, 25, 24].includes(state))
          .map((measure) => ({
            ...measure,
            dictId: measure.id,
            id: id * 100 + (measure.id % 100) + measure.dictType * 20,
            selectFlag: 1,
            ...signed,
            ...(state === 25 && { closeDutyName: manager.realname }),
          })),
        supplements: [
          { id: id * 100 + 90, complementType: 0, complementInfo: '夜间停止作业', ...signed },
        ],
      },
      approvals:
        confirmed.includes(state) && state !== 4
          ? [[approval(manager, '同意作业', daysAgo(day, '08:50:00'))]]
          : state === 5 || state === 28
            ? [[approval(manager, '请补充作业方案', daysAgo(day, '08:50:00'))]]
            : [],
    }
  })
  // Compares the times as text, which works because they run from year to second. Tickets with
  // equal times keep the order of the samples.
  return tickets.sort((a, b) => b.createTime.localeCompare(a.createTime))
}
