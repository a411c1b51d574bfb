/*
 * Describes the records that a ticket can refer to: open problems, done repairs and earlier
 * tickets. Each reference names the field that identifies a record, the columns to show, the text
 * for when nothing is chosen, and a `pages` function that loads the choices. The first two are
 * constants, while `confirmationsFor` is built from a ticket because its query depends on it.
 */
import { department } from '@/pages/device/model/department'
import { urgencies } from '@/pages/device/model/described'
import { devicePages } from '@/pages/device/model/device-pages'
import type { Reference } from '@/pages/device/model/reference'
import { service } from '@/service'
import type { InspectionProblem } from '@/service/deviceapi/integrity'
import type { RepairOrder } from '@/service/deviceapi/repair'
import type { WorkTicket } from '@/service/deviceapi/task'
import { ticketStateOptions } from './tickets'

const { integrity, repair, task } = service

/** Problems that inspections have found and nobody has mended yet. */
export const openProblems: Reference<InspectionProblem> = {
  key: 'id',
  columns: [
    ['问题单号', 'numberCode'],
    ['问题名称', 'problemName'],
    ['问题描述', 'problemDes'],
    ['紧急程度', 'urgentDegree', urgencies],
    ['整改前监控措施', 'beforeMeasures'],
    ['整改完成期限', 'completionTerm'],
    ['整改措施', 'changeMeasures'],
    ['整改人', 'changeName'],
    ['整改时间', 'changeTime'],
    [
      '整改确认',
      'confirmState',
      [
        { value: '0', label: '未确认' },
        { value: '1', label: '已确认' },
        { value: '2', label: '被驳回' },
      ],
    ],
    ['设备编码', 'deviceCode'],
    ['资产编码', 'assetCode'],
    ['资产名称', 'assetName'],
  ],
  fields: [
    { value: 'weekly', label: '周检问题' },
    { value: 'shift', label: '交接班问题' },
  ],
  nothing: '请选择整改问题',
  // Weekly problems are also what is listed while no field has been chosen, since only 'shift'
  // leads to the other endpoint. '0' is the unconfirmed state named in the columns above.
  pages: ({ field }) =>
    devicePages(
      field === 'shift' ? integrity.listShiftRectifyDetail : integrity.listWeeklyRectifyDetail,
      { confirmState: '0' },
    ),
}

/** The repairs of the user's department that have been done. */
export const doneRepairs: Reference<RepairOrder> = {
  key: 'repairNumber',
  columns: [
    ['维修单号', 'repairNumber'],
    ['项目名称', 'projectName'],
    ['申报单位', 'deptName'],
    ['申请人', 'createBy'],
    ['申请时间', 'createTime'],
  ],
  nothing: '请选择维修单据',
  // The department's code is read inside the function, so it is the one in force when pages are
  // asked for, not when the module loads.
  pages: () =>
    devicePages(repair.listOrders, {
      statusList: [19],
      queryType: 'query',
      deptCode: department.code,
    }),
}

/** Tickets of the same type about the same problem or repair. */
export const confirmationsFor = ({ taskType, projectCode }: WorkTicket): Reference<WorkTicket> => ({
  key: 'taskCode',
  columns: [
    ['作业编号', 'taskCode'],
    ['项目名称', 'projectName'],
    ['申报单位', 'declareDepartName'],
    ['作业名称', 'taskName'],
    ['作业单位', 'taskDepartName'],
    ['作业负责人', 'operatorName'],
    ['单据状态', 'state', ticketStateOptions],
    ['作业开始时间', 'startTime'],
    ['作业结束时间', 'endTime'],
  ],
  nothing: '请选择风险受控确认单',
  // Type and project code are taken from the ticket when the reference is made; if they change, it
  // must be made again.
  pages: () => devicePages(task.queryTicketOrder, { taskType, projectCode, queryType: 'query' }),
})
