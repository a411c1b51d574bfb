/*
 * Checks that readConfirmation brings both kinds of record to the same two text codes, and that
 * null or broken text gives empty answers.
 */
import { expect, test } from 'vitest'
import { readConfirmation } from './confirmation'

test.each([
  ['{"misMatching":"0","noSealing":"44"}', '0', '44'],
  [`{"noSealing":"'44'"}`, '', '44'],
  // Records of the first kind.
  ['{"noSealing":43}', '43', '0'],
  ['{"noSealing":44}', '0', '44'],
  ['null', '', ''],
  ['not JSON', '', ''],
])('%s is read as the answers "%s" and "%s"', (text, misMatching, noSealing) => {
  expect(readConfirmation(text)).toEqual({ misMatching, noSealing })
})
