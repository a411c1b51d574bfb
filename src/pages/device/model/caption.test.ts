import { expect, test } from 'vitest'
import { caption } from './caption'

test.each([
  '作业|负责人|关闭|确认',
  '自行|整改|填报',
  '检维修|补录',
  '巡检|台账|查询',
  'NFC|卡片|写入',
])('a caption breaks between its words: %s', (words) => {
  expect(caption(words.replaceAll('|', '')).replaceAll('\u200b', '|')).toBe(words)
})
