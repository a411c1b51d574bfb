/*
 * Builds the approval process of an application for display: a start, the steps reached, the steps
 * still ahead and an end. Each step is turned into a node by itself, with its condition, its
 * people and its kind of approval. Only then is the line looked at as a whole, since a refusal
 * changes all the nodes behind it and the end depends on the last step.
 */
import type { ApprovalSlot, ApprovalStep } from '@/service/fuelsalesapi/examine'
import type { FuelApplicationRecord } from '@/service/generalmgtapi/fuelApplication'
import type { DictEntry } from '@/store'
import type {
  ApprovalCondition,
  ApprovalNode,
  Approver,
} from '@/ui/components/cl-approvalProcess/approval'
import { formatMinute } from '@/utils/format'

type Code = number | string

const active = 1
const refused = 5
const ended = 6
/**
 * This and the next code are added to the statuses of the dictionary below, so that steps ahead
 * and the start have a name and a colour too.
 */
const ahead = 99
const submitted = 100

/** The codes that conclude a step. */
export const concluded = [2, refused, ended]

const colours: Record<string, string> = { 1: '#FF9900', 2: '#00CC00', 5: '#FF001F', 6: '#FF001F' }
const done = 2
const green = '#00CC00'

export const conditionsFrom = (statuses: DictEntry[]): ApprovalCondition[] => [
  ...statuses.map(({ label, value }) => ({
    condition: Number(value),
    conditionName: label,
    conditionType: Number(value) === active ? 1 : done,
    conditionColor: colours[value] ?? '',
  })),
  { condition: submitted, conditionName: '已提交', conditionType: done, conditionColor: green },
  { condition: ahead, conditionName: '待审核', conditionType: 3, conditionColor: green },
]

const ends = (code: Code) => [refused, ended].includes(Number(code))
/**
 * Drops the empty pieces that outer separators leave: ';甲;乙;' gives two names, and null gives
 * none.
 */
const names = (text?: string | null, separator = ';') =>
  text?.split(separator).filter(Boolean) ?? []
const needsAll = ({ childNodeRel }: ApprovalStep) => String(childNodeRel) === '0'

/** Where all must agree, the last of them who is still asked, or refused, decides how it stands. */
function conditionOf(step: ApprovalStep): number {
  // A missing status becomes NaN and thus 99, which is how steps of the template count as ahead.
  const own = Number(step.nodeStatus) || ahead
  if (own === ended || !needsAll(step)) return own
  const asked = step.approvalFlowChildNodeDtoList
    ?.map(({ childNodeStatus }) => Number(childNodeStatus))
    .filter((status) => status === active || status === refused)
    .at(-1)
  // With a step at 2 and slots at 2 and 1, the open slot wins and the step shows 1. With a step at
  // 5 and slots at 5 and 1, the step keeps 5, or the refusal would look open.
  return asked === active && ends(own) ? own : (asked ?? own)
}

function peopleOf(step: ApprovalStep): Approver[] {
  // The sources are tried from the most to the least detailed: slots, planned names, the one who
  // acted, those who may. The first that is present decides, even if its list is empty.
  const { approvalFlowChildNodeDtoList: slots, templateNodeChildDtoList: planned, showName } = step
  const { approverRealname, approversRealname, approveComment: opinion } = step
  const condition = Number(step.nodeStatus) || ahead
  if (slots) {
    if (condition === ended) return [{ name: step.approverName ?? '', condition, opinion }]
    return peopleOfSlots(slots, needsAll(step))
  }
  if (planned || showName) {
    const listed = planned?.flatMap((child) => names(child.showName, ',')) ?? names(showName, ',')
    // Planned people get 1 although their step is at 99.
    return listed.map((name) => ({ name, condition: active }))
  }
  if (approverRealname) return [{ name: approverRealname, condition, opinion }]
  return names(approversRealname).map((name) => ({ name, condition }))
}

/** Where one is enough, those who didn't act no longer matter once somebody did. */
function peopleOfSlots(slots: ApprovalSlot[], allNeeded: boolean): Approver[] {
  // With slots 甲 (acted) and 乙 (open), a step that needs one shows 甲 alone, and a step that needs
  // all shows both. While nobody has acted, all are listed.
  const acted = slots.filter(({ approverRealname }) => approverRealname)
  return (allNeeded || !acted.length ? slots : acted).flatMap((slot) =>
    (slot.approverRealname ? [slot.approverRealname] : names(slot.approversRealname)).map(
      (name) => ({
        name,
        condition: slot.childNodeStatus,
        opinion: slot.childApprovalComment,
        updateTime: allNeeded ? formatMinute(slot.updateTime) : undefined,
      }),
    ),
  )
}

/**
 * A step where all must agree is named only if it has slots or planned names; a lone approver gets
 * no type.
 */
function typeNameOf(step: ApprovalStep) {
  if (String(step.childNodeRel) === '1') return '或签'
  const { approvalFlowChildNodeDtoList, templateNodeChildDtoList, showName } = step
  const isForSeveral = approvalFlowChildNodeDtoList ?? templateNodeChildDtoList ?? showName
  return isForSeveral && needsAll(step) ? '会签' : ''
}

function nodeOf(step: ApprovalStep): ApprovalNode {
  return {
    nodeName: step.nodeName,
    nodeType: Number(step.childNodeRel),
    typeName: typeNameOf(step),
    nodeCondition: conditionOf(step),
    time: Number(step.nodeStatus) === active ? '' : formatMinute(step.approveTime),
    node: peopleOf(step),
  }
}

/** From the application over the steps reached and the steps ahead to the end. */
export function timeLine(
  { createByName, createTime, updateTime }: FuelApplicationRecord,
  reached: ApprovalStep[],
  template: ApprovalStep[],
): ApprovalNode[] {
  const start: ApprovalNode = {
    nodeName: '发起',
    nodeCondition: submitted,
    time: formatMinute(createTime),
    node: [{ name: createByName, condition: submitted }],
  }
  // Steps are matched by position: with two reached and three in the template, only the third is
  // taken from it. Once as many are reached as planned, nothing is added.
  const nodes = [start, ...[...reached, ...template.slice(reached.length)].map(nodeOf)]
  const refusal = nodes.findIndex(({ nodeCondition }) => ends(nodeCondition))
  // The refusing step keeps its own code. The nodes were newly made above, so changing them leaves
  // the caller's steps alone.
  if (refusal >= 0) nodes.slice(refusal + 1).forEach((node) => (node.nodeCondition = ended))

  // The start is always there, so there is a last node even without steps. This must come after
  // the refusal is spread: a last step at 99 has become 6 by then, and the end is shown as
  // reached.
  const last = Number(nodes.at(-1)!.nodeCondition)
  const isOpen = last === active || last === ahead
  return [
    ...nodes,
    {
      nodeName: '结束',
      nodeCondition: isOpen ? ahead : last,
      time: isOpen ? '' : formatMinute(updateTime),
    },
  ]
}
