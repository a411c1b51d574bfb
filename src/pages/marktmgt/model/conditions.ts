import type { BehaviourAttribute, Code, TargetLabel } from '@/service/marktmgtapi/activityapi'

interface Condition {
  type: Code
  operator: Code
  value?: Code | null
  min?: Code | null
  max?: Code | null
  /** Names of chosen options. */
  options?: string
}

/** Types of values. */
const SPAN = 8
const NUMBER = 9
const DATE = 10
export const OPTIONS = 11
const YES_NO = 12

/** By the type of the value and the operator's code. */
type Operators = Record<number, Partial<Record<Code, string>>>

const labelOperators: Operators = {
  [NUMBER]: { 1: '=', 2: '≠', 3: '>', 4: '≥', 5: '<', 6: '≤', 7: '区间：' },
  [DATE]: { 1: '等于：', 3: '晚于：', 5: '早于：', 7: '区间：' },
  [OPTIONS]: { 8: '包含：', 9: '不包含：' },
  [YES_NO]: { 1: '=' },
}

const attributeOperators: Operators = {
  [NUMBER]: { 1: '=', 2: '≠', 3: '>', 4: '≥', 5: '小于', 6: '≤', 7: '区间' },
  [DATE]: { 3: '晚于', 5: '早于', 7: '区间' },
  [OPTIONS]: { 8: '包含', 9: '不包含' },
  [YES_NO]: { 1: '=', 2: '≠' },
}

const calculations: Partial<Record<Code, string>> = { 1: '合计', 2: '平均', 3: '最大', 4: '最小' }

function valueText({ type, operator, value, min, max, options = '' }: Condition, to: string) {
  const range = Number(operator) === 7 && `${min ?? ''}${to}${max ?? ''}`
  switch (Number(type)) {
    case SPAN:
      return range || ''
    case NUMBER:
    case DATE:
      return range || String(value ?? '')
    case OPTIONS:
      return options
    case YES_NO:
      return Number(value) === 1 ? '是' : '否'
  }
  return ''
}

/** What a label must be like, such as "区间：5到10". */
export function labelCondition(label: TargetLabel) {
  const { labelValueType: type, labelValueOperator: operator } = label
  const value = valueText(
    {
      type,
      operator,
      value: [label.labelValue].flat()[0],
      min: label.labelValueMin,
      max: label.labelValueMax,
      options: label.labelValueName,
    },
    '到',
  )
  return (labelOperators[Number(type)]?.[operator] ?? '') + value
}

/** What an attribute of a behaviour must be like: its name, how it is compared, and with what. */
export function attributeCondition(attribute: BehaviourAttribute) {
  const { attributeValueType: type, attributeValueOperator: operator, codeName = '' } = attribute
  const calculate = attribute.attributeValueCalculate ?? ''
  // Only the number of different values is known of these.
  const isCounted = codeName.startsWith('distinct') && Number(calculate) !== 1
  const calculation = Number(type) === NUMBER && !isCounted ? calculations[calculate] : ''
  return [
    attribute.behaviorAttributeName,
    (calculation ?? '') + (attributeOperators[Number(type)]?.[operator] ?? ''),
    valueText(
      {
        type,
        operator,
        value: attribute.attributeValue,
        min: attribute.attributeValueMin,
        max: attribute.attributeValueMax,
        options: attribute.attrOptionValList
          ?.map(({ attributeValueName }) => attributeValueName)
          .join(','),
      },
      ' 到 ',
    ),
  ]
}
