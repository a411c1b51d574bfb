/*
 * Feeds single rules and whole fields to checkFields and compares the errors it answers with. The
 * table runs each rule over values that must pass and values that must fail; the other tests cover
 * the order of errors and fields that have no rules.
 */
import { expect, test } from 'vitest'
import { checkFields, valueAt, type FormRule } from './check-fields'

const message = '错误'

test.each<[FormRule, unknown[], unknown[]]>([
  [{ required: true, message }, [0, false, '0', ['a']], ['', null, undefined, []]],
  [{ pattern: /^\d{3}$/, message }, ['123', 123, '', undefined], ['12', 1234]],
  [{ min: 2, max: 3, message }, ['ab', 123, '多\n行', '', undefined], ['a', 'abcd', 1]],
  [
    {
      validator(_, value, callback) {
        // A bad value calls back twice, first with the message and then with nothing; only the
        // first call may count.
        if (value === 'bad') callback(message)
        callback()
      },
    },
    ['good', ''],
    ['bad'],
  ],
])('%o tells good values from bad ones', (rule, good, bad) => {
  const failures = (values: unknown[]) =>
    values.filter((value) => {
      // Stays undefined until the answer comes, which shows a second answer and, at the return
      // below, a missing one. These rules have to answer before checkFields returns, as filter
      // can't wait.
      let failed: boolean | undefined
      checkFields([{ path: 'a.b', rules: [rule], value }], (errors) => {
        expect(failed).toBeUndefined()
        if (errors.length) expect(errors).toEqual([{ field: 'a.b', message }])
        failed = errors.length > 0
      })
      return failed ?? expect.fail('no answer')
    })
  expect(failures(good)).toEqual([])
  expect(failures(bad)).toEqual(bad)
})

test('errors come in the order of the fields, whichever rule answers first', async () => {
  // The timer hands its third argument to the callback, so this rule fails after 5 ms, when the
  // required rule has long answered.
  const slow: FormRule = { validator: (_, __, callback) => void setTimeout(callback, 5, '慢') }
  const errors = await new Promise((resolve) =>
    checkFields(
      [
        { path: 'first', rules: [slow], value: '' },
        { path: 'second', rules: [{ required: true, message: '快' }], value: '' },
      ],
      resolve,
    ),
  )
  expect(errors).toEqual([
    { field: 'first', message: '慢' },
    { field: 'second', message: '快' },
  ])
})

test('a field without rules or without its record is no error', () => {
  const data = { tank: null }
  checkFields([{ path: 'tank.code', rules: [], value: valueAt(data, 'tank.code') }], (errors) =>
    expect(errors).toEqual([]),
  )
  // Without this the test would also pass if the answer never came.
  expect.assertions(1)
})
