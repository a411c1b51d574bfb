/*
 * Describes the form of a ticket as data: which property of the ticket each input fills, how it is
 * entered and what is said when it is left empty. The basic fields are built from the ticket
 * itself, since two of them change with its state; the plan is the same for all.
 */
import type { FormField } from '@/pages/device/model/form-fields'
import type { WholeTicket, WorkTicket } from '@/service/deviceapi/task'
import { taskTypes } from './tickets'

export const ticketRelationOptions = [
  { value: 1, label: '项目名称' },
  { value: 2, label: '整改问题' },
  { value: 3, label: '维修单据' },
] as const

type Field = FormField<keyof WholeTicket>

/**
 * The required text is also the message. Callers that need another type must set it after the
 * spread, or 'input' wins.
 */
const written = (text: string, value: Field['value']): Field => ({
  text,
  value,
  type: 'input',
  required: `${text}不能为空`,
})

/**
 * A ticket with an id gets no input type for its task type, so only a new one offers the choice. A
 * projectType of 2 or 3 turns projectName into a popup; 1 or none leaves plain text, as NaN > 1 is
 * false.
 */
export const basicFields = ({ id, projectType }: WorkTicket): Field[] => [
  // What a ticket holds depends on its type.
  { text: '作业种类', value: 'taskType', type: id ? undefined : 'select', options: taskTypes },
  { text: '项目类型', value: 'projectType', type: 'select', options: ticketRelationOptions },
  {
    text: '问题描述',
    value: 'projectName',
    type: Number(projectType) > 1 ? 'input-popup' : 'input',
  },
  { text: '风险受控确认单', value: 'riskConfirmCode', type: 'input-popup' },
  { text: '申报单位', value: 'declareDepartName', type: 'input' },
  { ...written('作业开始时间', 'startTime'), type: 'date' },
  { ...written('作业结束时间', 'endTime'), type: 'date' },
  written('作业名称', 'taskName'),
  written('作业单位', 'taskDepartName'),
  written('作业地点', 'taskPosition'),
  written('作业负责人', 'operatorName'),
  { ...written('作业类型', 'jobType'), type: 'select', options: 'PLEXO_DEVICE_JOPTYPE' },
  { ...written('作业等级', 'grade'), type: 'select', options: 'PLEXO_DEVICE_WORKGRADE' },
  { text: '作业工具', value: 'taskTool', type: 'input' },
  { text: '监护人', value: 'guardianName', type: 'input' },
  {
    text: '作业人员',
    value: 'ticketWorkerQueryS',
    type: 'input-add',
    inputValue: 'taskPersonnel',
  },
]

export const planFields: readonly Field[] = [
  { text: '作业内容简述', value: 'taskPlan', type: 'textarea', required: '作业内容简述不能为空' },
]
