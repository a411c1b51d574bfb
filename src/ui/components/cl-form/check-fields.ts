import Schema, { type RuleItem } from 'async-validator'

export interface FormRule {
  required?: boolean
  /** Hides the mark of a required field. */
  requiredFlag?: boolean
  pattern?: RegExp
  /** The least and the greatest length of the text. */
  min?: number
  max?: number
  /** Calls back with nothing when the value passes. */
  validator?(rule: FormRule, value: unknown, callback: (error?: Error | string) => void): void
  message?: string
}

export type FormRules = Record<string, FormRule | FormRule[]>

export interface FieldError {
  field: string
  message: string
}

interface Field {
  path: string
  rules: FormRule[]
  value: unknown
}

export function valueAt(data: object | undefined, path: string): unknown {
  return path
    .split('.')
    .reduce<unknown>((value, key) => (value as Record<string, unknown> | null)?.[key], data)
}

/** Checks the fields and answers once, with the failures in the order of the fields. */
export function checkFields(fields: Field[], answer: (errors: FieldError[]) => void) {
  const rules = Object.fromEntries(fields.map(({ path, rules }) => [path, rules.flatMap(toItems)]))
  const values = Object.fromEntries(fields.map(({ path, value }) => [path, value]))
  const paths = Object.keys(rules)
  void new Schema(rules).validate(values, { suppressWarning: true }, (failures) => {
    const errors = (failures ?? []).map(({ field = '', message = '' }) => ({ field, message }))
    answer(errors.sort((a, b) => paths.indexOf(a.field) - paths.indexOf(b.field)))
  })
}

/** Every test becomes a rule of its own, so that numbers are tested as the text people see. */
function toItems(rule: FormRule): RuleItem[] {
  const { required, pattern, min, max, validator, message } = rule
  if (validator) return [{ validator: answeringOnce(rule), message }]
  const items: RuleItem[] = []
  if (required) items.push({ required, message })
  if (pattern) items.push({ pattern, message })
  if (min !== undefined || max !== undefined) {
    items.push({ pattern: new RegExp(`^.{${min ?? 0},${max ?? ''}}$`, 'su'), message })
  }
  return items
}

function answeringOnce(rule: FormRule): RuleItem['validator'] {
  return (_, value, callback) => {
    let answered = false
    rule.validator!(rule, value, (error) => {
      if (answered) return
      answered = true
      if (error) callback(error)
      else callback()
    })
  }
}
