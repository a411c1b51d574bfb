/*
 * Checks the storage's answers for stored, removed, unreadable and refused values, with a map in
 * place of the browser's localStorage. The map is emptied after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { notice } from './dialogs'
import { storage } from './storage'

const texts = new Map<string, string>()
const setItem = vi.fn((key: string, text: string) => void texts.set(key, text))
vi.stubGlobal('localStorage', {
  getItem: (key: string) => texts.get(key) ?? null,
  removeItem: (key: string) => texts.delete(key),
  setItem,
})
afterEach(() => texts.clear())

test('values come back as they were stored; a broken one counts as absent', () => {
  storage.set('user', { orgCode: '510', list: [1, null] })
  expect(storage.get('user')).toEqual({ orgCode: '510', list: [1, null] })
  // Storing undefined removes the key.
  storage.set('user', undefined)
  texts.set('broken', '{"a":')
  expect([storage.get('user'), storage.get('broken')]).toEqual([undefined, undefined])
})

test('a full storage is told to the user and keeps the old value', () => {
  storage.set('form', 1)
  // Only the next write fails, and it never reaches the map, so the first value must still be
  // there.
  setItem.mockImplementationOnce(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  expect(storage.set('form', 2)).toBe(false)
  expect(notice.toast?.title).toBe('手机存储空间不足，内容未能保存')
  expect(storage.get('form')).toBe(1)
})
