/*
 * Runs sequences of taps through toggleOption and checks both the records it changes and what
 * findUnanswered then reports. Since the records change in place, each test builds its groups anew
 * with makeGroup.
 */
import { describe, expect, it } from 'vitest'
import { findUnanswered, toggleOption, type FilterGroup } from './filter-groups'

const makeGroup = (more: Partial<FilterGroup> = {}): FilterGroup => ({
  title: '状态',
  value: 'state',
  data: ['全部', '待审批', '已通过'].map((title, value) => ({ title, value, condition: 0 })),
  ...more,
})

describe('the options of a filter', () => {
  // Taps are places in data, which equal the option values here. With several allowed, 0, 2, 0
  // sets 0, sets 2 and clears 0 again, so [2] is left.
  it.each([
    { several: false, taps: [1, 2], chosen: [2] },
    { several: false, taps: [1, 1], chosen: [] },
    { several: true, taps: [0, 2], chosen: [0, 2] },
    { several: true, taps: [0, 2, 0], chosen: [2] },
  ])('taps on $taps leave $chosen', ({ several, taps, chosen }) => {
    const group = makeGroup()
    for (const tap of taps) toggleOption([group], group, group.data[tap]!, several)
    const conditions = group.data.filter(({ condition }) => condition === 1)
    expect(conditions.map(({ value }) => value)).toEqual(chosen)
    expect(group.condition).toBe(chosen.length ? 1 : 0)
  })

  it('only a required group without a choice holds the filter', () => {
    const [free, required] = [makeGroup({ isUnRequired: true }), makeGroup()]
    expect(findUnanswered([free, required])).toBe(required)
    // The option tapped has the value 0: a choice counts by its condition, not by its value.
    toggleOption([required], required, required.data[0]!, false)
    expect(findUnanswered([free, required])).toBeUndefined()
  })
})
