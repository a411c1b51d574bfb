import { expect, test } from 'vitest'
import { passwordRule } from './password-rule'

test.each([
  ['abcdefgh', false],
  ['abcd1234', false],
  ['ABCD-_-!', false],
  ['Abcdef12', true],
  ['abcd_123', true],
  ['ABCD.123', true],
  ['Abcde12', false],
])('%s as a new password: %s', (password, accepted) => {
  let refusal: unknown
  passwordRule.validator!(passwordRule, password, (error) => (refusal = error))
  expect(!refusal).toBe(accepted)
})
