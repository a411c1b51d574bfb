import { expect, test, vi } from 'vitest'
import { NoAnswer, Refusal } from '@/request/errors'
import { useLineTotals } from './line-totals'

interface Line {
  count: number
  total?: number
}

test('totals follow the newest quantity, and missing ones are asked for once more', async () => {
  const answers = new Map<number, () => void>()
  const ask = vi.fn(
    ({ count }: Line) =>
      new Promise<Partial<Line>>((resolve) =>
        answers.set(count, () => resolve({ total: count * 10 })),
      ),
  )
  const totals = useLineTotals(ask)
  const line: Line = { count: 1 }
  totals.update(line)
  line.count = 2
  totals.update(line)
  answers.get(2)!()
  answers.get(1)!()
  await totals.settle()
  expect(line.total).toBe(20)

  line.count = 3
  ask.mockRejectedValueOnce(new NoAnswer('请求超时')).mockResolvedValueOnce({ total: 30 })
  totals.update(line)
  await totals.settle()
  expect(line.total).toBe(30)

  line.count = 4
  ask.mockRejectedValue(new Refusal('税率不存在'))
  totals.update(line)
  await totals.settle()
  expect(line.total).toBe(30)

  ask.mockRejectedValue(new NoAnswer('请求超时'))
  await expect(totals.settle()).rejects.toThrow('金额未能计算，请重试')
})
