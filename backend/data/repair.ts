/*
 * Keeps the repair orders of the sample in memory and lets new ones be added. The sample orders
 * belong to the clerk's station and take their status from a list; the status then decides which
 * details an order already has, such as contractor, arrival, completion and acceptance. The array
 * that createRepairs returns is the same one that add and demand put new orders into, so it has to
 * be changed in place and not replaced.
 */
import type { Accessory, Device } from '../../src/service/deviceapi/equipment'
import type { ProcessStep } from '../../src/service/deviceapi/processInfo'
import type { ProgressEntry, RepairOrder, Scores } from '../../src/service/deviceapi/repair'
import { daysAgo } from '../answers'
import type { Organisation, Person } from './chain'
import { accessoriesOf, budgets, equipmentOf, ownWorkshops, plansOf, suppliers } from './device'

/** An order with all that belongs to it. */
export interface StoredOrder extends RepairOrder {
  id: number
  status: string
  createTime: string
  deptCode: string
  details: Device[]
  accessories: Accessory[]
  /**
   * Entries leave out the repair number, since the order that holds them already has it.
   */
  progress: Omit<ProgressEntry, 'repairNumber'>[]
  scores?: Scores
  history: (ProcessStep & { opinion?: string })[]
  /** When a contractor was sent for: a moment in ms. */
  orderedAt?: number
}

/** State and project of each sample order. */
const samples = `
1 2号加油机显示屏无显示
37 罩棚照明更换
4 洗车机滚刷维修
41 柴油发电机启动故障
36 92号汽油罐液位仪无数据
36 站房空调不制冷
40 卸油口静电接地报警器更换
42 潜油泵异响检修
6 油气回收装置压力异常
6 配电柜跳闸检修
7 加油岛防撞柱修复
7 3号加油机流量计更换
8 埋地油罐人孔井防水处理
39 罩棚钢结构防腐
16 1号加油机加油枪漏油
17 收银终端网络改造
18 便利店冷柜维修
20 站区排水沟疏通
21 监控摄像机更换
22 95号汽油罐清洗
22 灭火器年检更换
19 便利店门头更换`
  .trim()
  .split('\n')
  .map((line) => line.split(' ') as [state: string, project: string])

/** States in which an order has come so far, and those after them. */
const accepted = ['20', '21', '22']
/**
 * Each list contains the ones before it, so an order that has come far also has everything from
 * the earlier stages. Status 17 is in arrived but not in finished: it gets arrival details and no
 * completion details. The codes do not rise with progress, so they can't be compared as numbers.
 */
const finished = ['18', '19', ...accepted]
const arrived = ['17', ...finished]
const approved = ['7', '8', '16', '39', ...arrived]
const supplemented = ['6', '42', ...approved]

/**
 * Makes one entry of an order's history. Without a time it is stamped at the moment of the call,
 * as a new order needs; sample orders pass their own creation time.
 */
export const step = (
  nodeId: 1 | 2 | 6,
  nodeName: string,
  by: Pick<Person, 'realname'>,
  operateTime = daysAgo(0),
) => ({ nodeId, nodeName, operName: by.realname, operateTime })

/**
 * Fills in what is known once an order has been supplemented. Even positions in the sample list go
 * to the first supplier and odd ones to the first own workshop, so position 8 is contracted and
 * position 7 is not. Status 39 gets neither, and no contractor fields. The first budget pays for
 * all of them.
 */
const supplement = (status: string, index: number) => {
  const budget = budgets[0]!
  const own = { organizationModel: '1', calculationModel: '' }
  const contracted = { organizationModel: '2', calculationModel: '2' }
  const other = { organizationModel: '4', calculationModel: '' }
  const isContracted = index % 2 === 0
  const { supplierDeptName, supplierNumber } = isContracted ? suppliers[0]! : ownWorkshops[0]!
  return {
    ...(status === '39'
      ? other
      : {
          ...(isContracted ? contracted : own),
          contractorName: supplierDeptName,
          contractorCode: supplierNumber,
        }),
    projectNature: '01',
    rectifyMethod: '1',
    fundChannel: '1',
    orderType: '1',
    issueType: '1',
    estimatedRepairMoney: '1800',
    estimatedRepairDay: 2,
    budgetId: budget.id,
    budgetValue: budget.budgetTotal,
    budgetYear: budget.budgetYear,
    budgetType: budget.budgetType,
    budgetDepartCode: budget.deptCode,
    budgetDepartName: budget.deptName,
  }
}

type People = Record<'clerk' | 'manager', Person>

/** Repair orders, the newest first. */
export function createRepairs(organisations: Organisation[], people: People) {
  // The code must exist among the organisations; an unknown one throws here.
  const nameOf = (code: string) => organisations.find((org) => org.code === code)!.name
  const station = organisations.find(({ code }) => code === people.clerk.orgCode)!
  const orders = ordersOf(station, nameOf(station.parentCode), people)
  // The highest id has to be searched for, because the orders are sorted by time and not by id.
  // The 22 samples take 3101 to 3122, so the first new order gets 3123.
  let lastNumber = Math.max(...orders.map(({ id }) => id))

  /** A station's new order. */
  function add(order: Partial<StoredOrder>, { code, name, parentCode }: Organisation, by: Person) {
    // Fields before the spread of the order are defaults that the caller may override, such as
    // status or details. Those after it are fixed here, so a caller can't set its own id, number,
    // department, progress or history.
    const id = ++lastNumber
    const added: StoredOrder = {
      status: '1',
      createTime: daysAgo(0),
      createByName: by.realname,
      deptName: name,
      branch: nameOf(parentCode),
      details: [],
      accessories: [],
      ...order,
      id,
      repairNumber: `JWX${new Date().getFullYear()}${id}`,
      createBy: by.realname,
      deptCode: code,
      progress: [],
      history: [step(1, '检维修申请', by)],
    }
    // Putting the order in front keeps the newest first without sorting again.
    orders.unshift(added)
    return added
  }

  return {
    orders,
    add,
    /** Something was found that needs a repair. Its station has yet to complete the order. */
    demand(found: Partial<StoredOrder>, deviceCodes: string[], org: Organisation, by: Person) {
      // Codes that match no equipment of the organisation are dropped silently. The status and
      // details set here win over those in what was found.
      const details = equipmentOf(org).filter((one) => deviceCodes.includes(one.equipmentCode!))
      add({ ...found, status: '2', details }, org, by)
    },
  }
}

/** Orders of a station, one at every step of their way. */
function ordersOf(station: Organisation, branch: string, { clerk, manager }: People) {
  // The station needs at least one piece of equipment, as the sample orders share them out in
  // turn.
  const equipment = equipmentOf(station)

  const orders: StoredOrder[] = samples.map(([status, projectName], index) => {
    // The lists begin with this month.
    const day = Math.min(index % 6, new Date().getDate() - 1)
    // The day is capped so that no order falls into last month: on the 3rd, index 5 gives day 2
    // instead of 5, and the time 15:22:15. Orders of today pass no time of their own.
    const createTime = daysAgo(day, day ? `1${index % 8}:2${day}:15` : undefined)
    const id = 3101 + index
    const device = equipment[index % equipment.length]!
    // Used below with spreads: when the status is not in the list, false is spread, which adds no
    // fields.
    const has = (states: string[]) => states.includes(status)
    return {
      id,
      repairNumber: `JWX${new Date().getFullYear()}${id}`,
      status,
      projectName,
      degreeLevel: index % 4 ? '1' : '2',
      isUpload: '0',
      isStop: '0',
      telNumber: clerk.phone,
      proFrom: '1',
      failureDate: createTime,
      requestFinishTime: daysAgo(day - 10, '18:00:00'),
      createTime,
      createBy: clerk.realname,
      createByName: clerk.realname,
      deptCode: station.code,
      deptName: station.name,
      branch,
      orderSource: '手工录入',
      problemInfo: `${projectName}，影响正常经营`,
      rectificationRequest: '尽快安排检修，恢复正常使用',
      monitorMethod: '现场设置警示标识，每班巡查',
      remark: '',
      ...(has(supplemented) && supplement(status, index)),
      ...(has(arrived) && { reachInfo: '维修人员两名，已完成入场安全交底' }),
      ...(has(finished) && { finishInfo: '更换损坏部件，试运行正常' }),
      ...(has(accepted) && {
        acceptName: clerk.realname,
        acceptDate: daysAgo(0),
        settleValue: '1860',
        acceptResult: '设备运行正常，同意验收',
        scores: { attitudeScore: 5, qualityScore: 4, safetyScore: 5, efficiencyScore: 4 },
      }),
      ...(status === '37' && { rtnCause: '请补充现场照片' }),
      details: [device],
      accessories: accessoriesOf(device.equipmentCode).slice(0, 1),
      ...(has(supplemented) && { repairPlanNumber: plansOf(station)[0]!.planCode }),
      progress:
        status === '39'
          ? [
              {
                id: 1,
                progressV: '1',
                createByName: manager.realname,
                createDeptName: station.name,
                creTime: daysAgo(1, '17:40:00'),
                conten: '完成立柱除锈和底漆',
              },
            ]
          : [],
      history: [
        step(1, '检维修申请', clerk, createTime),
        ...(has(supplemented) ? [step(2, '分公司确认', manager, createTime)] : []),
        ...(has(approved)
          ? [{ ...step(6, '检维修审批', manager, createTime), opinion: '同意维修' }]
          : []),
      ],
    }
  })
  // Compares the times as text. Ids were given out before this in the order of the samples, so
  // they do not follow the sorted order.
  return orders.sort((a, b) => b.createTime.localeCompare(a.createTime))
}
