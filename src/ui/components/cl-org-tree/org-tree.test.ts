/*
 * Walks down a small tree of organisations with useLevels and pages through a search with
 * useSearch, both without a component. Children come from a table behind a counting mock, so the
 * tests also see what is fetched again and what is kept. The page view and the service are
 * replaced, and the search tests the requests themselves as well as the rows.
 */
import { expect, test, vi } from 'vitest'
import { useLevels, type Organisation } from './levels'
import { useSearch } from './search'

/**
 * Vitest moves vi.mock above the imports, so the mocks its factories use must be hoisted too.
 */
const app = vi.hoisted(() => ({ list: vi.fn(), showToast: vi.fn() }))
vi.mock('@/context', () => ({ usePageView: () => ({ showToast: app.showToast }) }))
vi.mock('@/service', () => ({ service: { orgtree: { list: app.list } } }))

const organisation = (code: string, type: string): Organisation => ({
  code,
  type,
  shortName: `机构${code}`,
})
const [west, chengdu, mianyang] = [
  organisation('51', '20'),
  organisation('51-01', '30'),
  organisation('51-02', '30'),
]
const station = organisation('51-01-001', '80')
/**
 * By the code of the parent; a code that is missing here has no children.
 */
const below: Record<string, Organisation[]> = {
  S: [west],
  [west.code]: [chengdu, mianyang],
  [chengdu.code]: [station],
}

/**
 * The type of the root decides the levels: '10' leaves all three below it, '30' only the stations.
 */
function startAt(type: string, withAll = true) {
  const fetchChildren = vi.fn(async (code: string) => below[code] ?? [])
  return { fetchChildren, ...useLevels(organisation('S', type), withAll, fetchChildren) }
}

const names = (list: { value: Organisation[] }) => list.value.map(({ shortName }) => shortName)

test('the lowest choice counts, and a new one above it drops what lay below', async () => {
  const tree = startAt('10')
  await tree.open(0)
  expect(tree.chosen.value.code).toBe('S')
  tree.choose(west)
  await tree.open(1)
  expect(names(tree.choices)).toEqual(['全部', chengdu.shortName, mianyang.shortName])
  tree.choose(chengdu)
  await tree.open(2)
  tree.choose(station)
  expect(tree.chosen.value).toBe(station)

  await tree.open(1)
  tree.choose(mianyang)
  expect(tree.chosen.value).toBe(mianyang)
  // The first choice is the entry for all. It is recognised by identity, so it must come from
  // choices itself; choosing it cuts the path back to the region.
  tree.choose(tree.choices.value[0]!)
  expect(tree.chosen.value).toBe(west)
  // No city is chosen now, so this level has no parent code: nothing is fetched and only the entry
  // for all is offered.
  await tree.open(2)
  expect(names(tree.choices)).toEqual(['全部'])
  // One fetch each for S, 51 and 51-01; reopening the city level used the children already kept.
  expect(tree.fetchChildren).toHaveBeenCalledTimes(3)
})

test('levels above the own one are not offered, nor "全部" where only stations count', async () => {
  const tree = startAt('30', false)
  expect(tree.levels).toEqual([{ label: '网点', value: '80' }])
  await tree.open(0)
  expect(names(tree.choices)).toEqual([west.shortName])
})

test('a level that failed to load can be opened again', async () => {
  const tree = startAt('10')
  tree.fetchChildren.mockRejectedValueOnce(new Error())
  await tree.open(0)
  // Until children have arrived, even the entry for all is left out.
  expect([tree.loading.value, tree.choices.value]).toEqual([false, []])
  await tree.open(0)
  expect(names(tree.choices)).toEqual(['全部', west.shortName])
})

test('the next page belongs to the name searched for, not to the row chosen since', async () => {
  const answer = (rows: Organisation[]) => ({ data: { rows, totalRows: 30 } })
  app.list.mockResolvedValueOnce(answer([chengdu])).mockResolvedValueOnce(answer([mianyang]))
  const { name, rows, state, search, more } = useSearch(['80'])
  name.value = '机构'
  search()
  await vi.waitFor(() => expect(state.loading).toBe(false))
  // Stands for a row being chosen, which puts its name in the box; the second request must still
  // carry the old one.
  name.value = chengdu.shortName
  more()
  await vi.waitFor(() => expect(rows.value).toEqual([chengdu, mianyang]))
  const data = { name: '机构', typeList: ['80'] }
  expect(app.list.mock.calls).toEqual([
    [{ data, size: 25, current: 1 }],
    [{ data, size: 25, current: 2 }],
  ])
  // Two pages of 25 cover the 30 rows, so the search is finished and this asks for nothing.
  more()
  expect(app.list).toHaveBeenCalledTimes(2)
})
