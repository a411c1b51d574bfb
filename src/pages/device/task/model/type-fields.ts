/*
 * Turns the field definitions that the back end keeps for a task type into form fields. One
 * request brings them all in a flat list; they are then split by type and display area into basic
 * fields, risk fields and table columns. Two entries are taken out by their code, because they
 * carry a name rather than an input.
 */
import { loadAny } from '@/pages/device/model/device-pages'
import type { FormField } from '@/pages/device/model/form-fields'
import { service } from '@/service'
import type { TypeField } from '@/service/deviceapi/task'
import { useCommonStore } from '@/store'
import { isSame } from '@/utils/records'

/** The fields that only one task type has. */
export interface TypeFields {
  taskCodePrefix?: string
  basicFrom: FormField[]
  riskFrom: FormField[]
  /** The columns of a table. */
  riskTable: FormField[]
  tableTitle: string
}

/**
 * Keyed by displayControl; an unknown code leaves the field without a type.
 */
const expandFieldTypes: Partial<Record<string, Partial<FormField>>> = {
  1: { type: 'input' },
  2: { type: 'select' },
  3: { type: 'input', inputType: 'cusnumber' },
  4: { type: 'input', inputType: 'cusnumber' },
  5: { type: 'date' },
}

const isChosen = ({ displayControl }: TypeField) => Number(displayControl) === 2

/**
 * Only a select gets options, namely the name of its dictionary. ifRequired 1 becomes the message
 * shown when the field is empty.
 */
const fieldOf = (definition: TypeField): FormField => ({
  ...expandFieldTypes[definition.displayControl],
  text: definition.columnName,
  value: definition.columnCode,
  options: isChosen(definition) ? definition.dictType : undefined,
  required: Number(definition.ifRequired) === 1 ? `${definition.columnName}不能为空` : undefined,
})

export async function loadTypeFields(taskType: string): Promise<TypeFields> {
  const { dict } = useCommonStore()
  // The dictionaries requested next aren't awaited, so the fields can be returned before their
  // options have arrived.
  const definitions = await loadAny(service.task.queryExpendInfoList, { taskType })
  // A field whose dictionary can't be had says so itself.
  for (const { dictType } of definitions.filter(isChosen)) dict.refresh(dictType!).catch(() => {})

  // Two definitions are no fields: what counts is their names.
  const nameOf = (code: string) =>
    definitions.find(({ columnCode }) => isSame(columnCode, code))?.columnName
  // Both numbers must match: type 1 in area 2 is a table column, type 1 in area 1 a risk field.
  // Other pairs than those asked for below are dropped.
  const placed = (type: number, area: number) =>
    definitions
      .filter(({ columnCode }) => columnCode !== 'taskCodePrefix' && columnCode !== 'tableTitle')
      .filter((one) => Number(one.expendType) === type && Number(one.displayArea) === area)
      .map(fieldOf)

  return {
    taskCodePrefix: nameOf('taskCodePrefix'),
    basicFrom: placed(2, 1),
    riskFrom: placed(1, 1),
    riskTable: placed(1, 2),
    // It stands among the risks.
    tableTitle: nameOf('tableTitle') ?? '风险分析',
  }
}
