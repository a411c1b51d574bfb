import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { usePageParam } from './page-param'

test('every reader of a record gets a copy', () => {
  setActivePinia(createPinia())
  const { pageParam } = usePageParam()
  expect(pageParam.get('order')).toBe(null)
  pageParam.set('order', { id: 1, at: new Date(0) })
  pageParam.get<{ id: number }>('order')!.id = 2
  expect(pageParam.get('order')).toEqual({ id: 1, at: '1970-01-01T00:00:00.000Z' })
})
