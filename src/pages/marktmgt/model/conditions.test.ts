import { expect, it } from 'vitest'
import { attributeCondition, labelCondition } from './conditions'
import { dispatchText, periodText } from './effect-times'

it.each([
  { type: 9, operator: '7', min: 5, max: 10, text: '区间：5到10' },
  { type: '9', operator: 5, value: 3, text: '<3' },
  { type: 10, operator: 3, value: '2027-01-01', text: '晚于：2027-01-01' },
  { type: 11, operator: 9, value: '1,2', names: 'X、Y', text: '不包含：X、Y' },
  { type: 12, operator: 1, value: 1, text: '=是' },
  { type: 8, operator: 7, min: 1, max: 2, text: '1到2' },
  { type: 8, operator: 1, value: 4, text: '' },
  { type: 9, operator: 8, text: '' },
])('a label reads $text', ({ type, operator, value, min, max, names, text }) => {
  const label = {
    labelName: '',
    codeName: '',
    labelValueType: type,
    labelValueOperator: operator,
    labelValue: value,
    labelValueMin: min,
    labelValueMax: max,
    labelValueName: names,
  }
  expect(labelCondition(label)).toBe(text)
})

it.each([
  { codeName: 'amount', type: 9, operator: 5, calculate: 2, lines: ['平均小于', '3'] },
  { codeName: 'distinctDay', type: 9, operator: 1, calculate: 2, lines: ['=', '3'] },
  { codeName: 'distinctDay', type: 9, operator: 1, calculate: 1, lines: ['合计=', '3'] },
  { codeName: undefined, type: 9, operator: 1, calculate: 2, lines: ['平均=', '3'] },
  { codeName: 'day', type: 10, operator: 7, lines: ['区间', '1 到 9'] },
  { codeName: 'kind', type: 11, operator: 8, lines: ['包含', '汽油,柴油'] },
  { codeName: 'first', type: 12, operator: 2, lines: ['≠', '否'] },
])('an attribute reads $lines', ({ codeName, type, operator, calculate, lines }) => {
  const attribute = {
    behaviorAttributeName: '属性',
    codeName,
    attributeValueType: type,
    attributeValueCalculate: calculate,
    attributeValueOperator: operator,
    attributeValue: 3,
    attributeValueMin: 1,
    attributeValueMax: 9,
    attrOptionValList: [{ attributeValueName: '汽油' }, { attributeValueName: '柴油' }],
  }
  expect(attributeCondition(attribute)).toEqual(['属性', ...lines])
})

it('names the days in their own order', () => {
  const items = [
    { beginTime: '08:00', endTime: '12:00' },
    { beginTime: '14:00', endTime: '18:00' },
  ]
  const weekly = { timeType: '2', weeks: '3,1', items }
  expect(periodText(weekly)).toBe('每周：星期一,星期三；08:00至12:00、14:00至18:00')
  expect(dispatchText(weekly)).toBe('每周：星期一,星期三08:0014:00')
  expect(dispatchText({ timeType: 3, days: '31,2', items: [{}] })).toBe('每月：2日,31日审批后立即')
})
