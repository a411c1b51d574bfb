/*
 * Checks the time line of an application from start to end, with each step drawn as one short
 * string. Small builders supply the steps, so a case states only the codes and names that matter
 * to it.
 */
import { expect, test } from 'vitest'
import type { ApprovalStep } from '@/service/fuelsalesapi/examine'
import type { FuelApplicationRecord } from '@/service/generalmgtapi/fuelApplication'
import { timeLine } from './time-line'

const application = {
  createByName: '周晓彤(0037)',
  createTime: '2027-01-02 08:00:31',
  updateTime: '2027-01-03 09:30:00',
} as FuelApplicationRecord

/**
 * By default nobody has acted and two people may; the outer semicolons must not yield empty names.
 */
const slot = (childNodeStatus: number, approverRealname = '', approversRealname = ';甲;乙;') => ({
  childNodeStatus,
  approverRealname,
  approversRealname,
  updateTime: '2027-01-02 10:15:20',
})
const step = (
  nodeStatus: number,
  childNodeRel: number,
  ...slots: ReturnType<typeof slot>[]
): ApprovalStep => ({
  nodeName: '审批',
  nodeStatus,
  childNodeRel,
  approveTime: '2027-01-02 10:15:20',
  approvalFlowChildNodeDtoList: slots,
})
/**
 * Has no status, as a step of the template that hasn't been reached.
 */
const ahead: ApprovalStep = { nodeName: '复核', childNodeRel: 0, showName: '丙,丁' }

/** Each step as "condition type time: people". */
const drawn = (reached: ApprovalStep[], template: ApprovalStep[]) =>
  timeLine(application, reached, template).map(
    ({ nodeCondition, typeName = '', time, node = [] }) =>
      `${nodeCondition} ${typeName} ${time?.slice(5)}: ${node.map(({ name, condition }) => name + condition).join(' ')}`,
  )

const start = '100  01-02 08:00: 周晓彤(0037)100'

// Two steps reached out of three leave only the third of the template. In the second step one
// person still has to act, so it stays at 1 and shows no time.
test('reached steps replace those of the template, and the rest is still to come', () => {
  const reached = [step(2, 1, slot(2, '甲'), slot(1)), step(1, 0, slot(2, '甲'), slot(1))]
  expect(drawn(reached, [ahead, ahead, ahead])).toEqual([
    start,
    '2 或签 01-02 10:15: 甲2',
    '1 会签 : 甲2 甲1 乙1',
    '99 会签 : 丙1 丁1',
    '99  : ',
  ])
})

test('an approval ends with its last step', () => {
  expect(drawn([step(2, 1, slot(2, '甲'))], [ahead]).at(-1)).toBe('2  01-03 09:30: ')
})

// The open slot comes after the refusal, yet the step must stay at 5. Those behind it turn to 6,
// and the end takes the time of the last update.
test('a refusal ends every later step', () => {
  const reached = [step(5, 0, slot(5, '甲'), slot(1, '', ';乙;'))]
  expect(drawn(reached, [ahead, ahead])).toEqual([
    start,
    '5 会签 01-02 10:15: 甲5 乙1',
    '6 会签 : 丙1 丁1',
    '6  01-03 09:30: ',
  ])
})

// The statuses are strings here, and the slice drops start and end.
test('steps without slots name who acted, or who may', () => {
  const acted = { nodeName: '审批', nodeStatus: '2', childNodeRel: 0, approverRealname: '甲' }
  const open = { nodeName: '审批', nodeStatus: '1', childNodeRel: 1, approversRealname: ';甲;乙;' }
  expect(drawn([acted, open], []).slice(1, -1)).toEqual(['2  : 甲2', '1 或签 : 甲1 乙1'])
})
