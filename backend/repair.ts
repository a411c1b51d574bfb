import { daysAgo, fail, ok, paged, under, type Call, type Handlers, type Json } from './answers'
import type { Chain, Person } from './data/chain'

const states: Record<string, string> = {
  1: '新增',
  2: '待办',
  4: '驳回',
  5: '已作废',
  6: '审批中',
  7: '计划未下达',
  8: '计划已下达',
  16: '待进场',
  17: '维修中',
  18: '待验收',
  19: '待验收送审',
  20: '验收驳回',
  21: '验收审批中',
  22: '已完成',
  23: '已撤销',
  36: '待分公司确认',
  37: '分公司退回',
  38: '补录驳回',
  39: '实施中',
  40: '未补录',
  41: '补录退回',
  42: '已补录',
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
22 灭火器年检更换`
  .trim()
  .split('\n')
  .map((line) => line.split(' ') as [state: string, project: string])

/** States of orders that the branch has supplemented, and of those that are approved besides. */
const approved = ['7', '8', '16', '17', '18', '19', '20', '21', '22', '39']
const supplemented = ['6', '42', ...approved]

const step = (nodeId: 1 | 2 | 6, nodeName: string, by: Person, operateTime = daysAgo(0)) => ({
  nodeId,
  nodeName,
  operName: by.realname,
  operateTime,
})

/** The workflow of repair orders. */
export function repair({ people, organisation }: Chain): Handlers {
  const { clerk, manager } = people
  let lastNumber = 3100

  const orders: Json[] = samples.map(([status, projectName], index) => {
    const day = index % 6
    const createTime = daysAgo(day, day ? `1${index % 8}:2${day}:15` : undefined)
    const id = ++lastNumber
    return {
      id,
      repairNumber: `JWX${new Date().getFullYear()}${id}`,
      status,
      projectName,
      createTime,
      createBy: clerk.staffENo,
      createByName: clerk.realname,
      deptCode: clerk.orgCode,
      deptName: organisation(clerk.orgCode)!.name,
      isUpload: '0',
      problemInfo: `${projectName}，影响正常经营`,
      ...(supplemented.includes(status) && {
        organizationModel: '1',
        contractorName: '成都自建维修站',
      }),
      ...(['20', '21', '22'].includes(status) && { settleValue: 1860 }),
      ...(status === '37' && { rtnCause: '请补充现场照片' }),
      history: [
        step(1, '检维修申请', clerk, createTime),
        ...(supplemented.includes(status) ? [step(2, '分公司确认', manager, createTime)] : []),
        ...(approved.includes(status)
          ? [{ ...step(6, '检维修审批', manager, createTime), opinion: '同意维修' }]
          : []),
      ],
    }
  })
  orders.sort((a, b) => b.createTime.localeCompare(a.createTime))

  const show = (row: Json) => ({
    ...row,
    history: undefined,
    statusName: states[row.status],
    approvingTask: { taskId: `T${row.id}` },
  })

  const list = ({ body }: Call) => {
    const { statusList = [], writeType, deptCode, startTime, endTime } = body.data
    const isWanted = (row: Json) =>
      (!statusList.length || statusList.includes(Number(row.status))) &&
      (!writeType || row.status === writeType) &&
      (!deptCode || row.deptCode.startsWith(deptCode)) &&
      (!startTime || row.createTime.slice(0, 10) >= startTime.slice(0, 10)) &&
      (!endTime || row.createTime.slice(0, 10) <= endTime.slice(0, 10))
    return ok(paged(orders.filter(isWanted).map(show), body))
  }

  /** Moves the orders of a body that are in one of the states to another one. */
  const move =
    (nodeName: string, from: string[], to: string | ((body: Json) => string)) =>
    ({ body, user }: Call) => {
      for (const { id, ...changes } of body.invoice ?? [body].flat()) {
        const row = orders.find((one) => one.id === id)
        if (!row || !from.includes(row.status))
          return fail('B_B30_001001', '单据状态已变更，请刷新后重试')
        const status = typeof to === 'string' ? to : to(body)
        Object.assign(row, changes, { status })
        row.history.push({ ...step(body.type ? 6 : 2, nodeName, user), opinion: body.opinion })
      }
      return ok()
    }

  const remove = ({ body }: Call) => {
    const gone = body.map(({ id }: Json) => orders.findIndex((one) => one.id === id))
    for (const place of gone) orders.splice(place, 1)
    return ok()
  }

  const historyOf = ({ body }: Call): Json[] =>
    orders.find(({ repairNumber }) => repairNumber === body.invoiceNumber)?.history ?? []

  const open = Object.keys(states)
  return {
    ...under('/devicemgtapi/bc-device/repair/repairManage/repairOrder', {
      'POST /listOrders': list,
      'POST /comitWait': move('提交', ['1', '2', '4', '37', '41'], '36'),
      'POST /comitSure': move('确认', ['1', '2', '4', '37', '41'], '36'),
      'POST /comSure': move('分公司确认', ['36', '38'], '40'),
      'POST /comNotSure': move('分公司退回', ['36', '38'], '37'),
      'POST /sendOrder': move('补录送审', ['40', '42'], '6'),
      'POST /firstExamBack': move('补录退回', ['40', '42'], '41'),
      'POST /auditOrder': move('检维修审批', ['6'], ({ type }) => (type === '22' ? '7' : '4')),
      'POST /saveRepairContent': move('计划补充', ['7', '8'], '7'),
      'POST /repairPlanRelease': move('计划下达', ['7'], '8'),
      'POST /finishJobs': move('作业完成', ['39'], '18'),
      'POST /sendCheck': move('验收送审', ['18', '19', '20'], '21'),
      'POST /approvalCheck': move('验收审批', ['21'], ({ type }) => type),
      'POST /discardOrder': move('作废', open, '5'),
      'POST /cancelOrder': move('撤销', open, '23'),
      'POST /deleteOrder': remove,
    }),
    'POST /devicemgtapi/bc-device/repair/appRepairOrder/listOrderByReachUser': list,
    ...under('/devicemgtapi/bc-device/wfBusi/wfBusiHis', {
      'POST /queryWfBusiHis': (call) =>
        ok(
          historyOf(call).map((done, place) => ({
            ...done,
            jgBusiCode: done.nodeId === 6 ? `${place}` : null,
          })),
        ),
      'POST /getWfbusiApprovalNew': (call) =>
        ok(
          call.body.busiCodes.map((busiCode: string) => {
            const { operName, operateTime, opinion } = historyOf(call)[Number(busiCode)]
            const approval = { approvalerName: operName, approvalTime: operateTime }
            return { busiCode, innerList: [{ ...approval, approvalYj: opinion }] }
          }),
        ),
    }),
  }
}
