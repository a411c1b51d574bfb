import type { FormRule } from '@/ui/components/cl-form/check-fields'
import type { Options } from '@/ui/patterns/labels'

/** One row of a form or of a search bar. */
export interface FormField<Field extends string = string> {
  text: string
  /** The field of the record that the row shows or edits. */
  value: Field
  /** How; a plain text if absent. */
  type?:
    | 'label'
    | 'input'
    | 'textarea'
    | 'select'
    /** Day and time. */
    | 'date'
    | 'day'
    | 'daterange'
    /** The page has the user choose, once the row is tapped, or the icon after its text. */
    | 'popup'
    | 'input-popup'
    /** One row for each element of a list; the user may add and remove some. */
    | 'label-add'
    | 'input-add'
    /** A tap signs with the user's name. */
    | 'check'
    /** A department or a kind of device; only where one searches. */
    | 'depart'
    | 'asset'
  options?: Options
  /** Offered before them. */
  first?: Exclude<Options, string>
  /** The first and the last day to choose; by itself from five years back to three ahead. */
  startDate?: Date
  endDate?: Date
  inputType?: 'number' | 'cusnumber'
  /** The field of a list's elements. */
  inputValue?: string
  /** The caption stands above. */
  top?: boolean
  /** Said when the field is empty, which it mustn't be then. */
  required?: string
  rule?: FormRule
}

const lookedAt: Partial<Record<string, FormField['type']>> = {
  input: 'label',
  textarea: 'label',
  select: 'label',
  date: 'label',
  day: 'label',
  popup: 'label',
  'input-popup': 'label',
  'input-add': 'label-add',
}

/** The rows to look at only. */
export const readOnly = <Field extends string>(
  fields: readonly FormField<Field>[],
): FormField<Field>[] =>
  fields.map(({ required: _, rule: __, ...field }) => ({
    ...field,
    type: lookedAt[field.type ?? ''] ?? field.type,
    top: field.top || field.type === 'textarea',
  }))
