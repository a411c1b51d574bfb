/*
 * Runs SqliteTable on a real SQLite engine in memory, while the worker and the counting of
 * connections are replaced. The replacement keeps one database for each name, so two tables of the
 * same database see the same content. Before each test the map is emptied and the table is created
 * anew, so rows of one test don't reach the next.
 */
import startEngine, { type Database } from '@sqlite.org/sqlite-wasm'
import { beforeEach, expect, test, vi } from 'vitest'
import { SqliteTable } from './sqlite-table'

const engine = await startEngine()
const databases = new Map<string, Database>()

// Vitest lifts these mocks above the imports, so their factories run before the constants above
// have values. They may use the engine and the map only inside functions that are called later.
vi.mock('./app-permission', () => ({ checkAlbumPermission() {} }))
vi.mock('./sql', () => ({
  isDatabaseOpen: (name: string) => databases.has(name),
  async connectDatabase(name: string) {
    if (name === 'broken') throw new Error('no engine')
    const database = databases.get(name) ?? new engine.oo1.DB()
    databases.set(name, database)
    return {
      close: async () => {},
      run: async (sql: string, bind: (string | number | null)[] = []) =>
        database.exec({ sql, bind, rowMode: 'object', returnValue: 'resultRows' }),
    }
  },
}))

interface Visit {
  id: number
  place: string
  note: string
}

let table: SqliteTable<Visit>

beforeEach(async () => {
  databases.clear()
  table = new SqliteTable('visits', 'visit')
  await table.connect()
  await table.createTable('id INTEGER PRIMARY KEY, place VARCHAR(5), note TEXT')
})

/**
 * Every fourth row is a station: of 8 rows those are 4 and 8, the other six are depots.
 */
async function fill(count: number) {
  for (let id = 1; id <= count; id++) {
    await table.add({ id, place: id % 4 ? 'depot' : 'station', note: '' })
  }
}

test.each([
  [`'a' "b"; DROP TABLE visit`, `'a' "b"; DROP TABLE visit`],
  [['0', '1'], '0,1'],
  [true, '1'],
  [{ a: 1 }, '{"a":1}'],
  [null, 'null'],
  [undefined, null],
])('%j is kept as %j', async (note, kept) => {
  // An undefined id is bound as NULL, for which SQLite picks the next integer key.
  await table.add({ id: undefined, note })
  expect(await table.info('note')).toEqual({ note: kept })
})

test('a record replaces the one with its key', async () => {
  await table.add({ id: 7, note: 'first' })
  await table.update({ id: 7, note: 'second' })
  expect(await table.list('*')).toEqual([{ id: 7, place: null, note: 'second' }])
})

test('rows are found by all or by any of their conditions, also by an id in JSON form', async () => {
  await fill(8)
  // The quotes inside the value are part of the test: they must be gone before the comparison.
  const station = { key: 'place', value: '"station"' }
  const second = { key: 'id', value: 2 }
  expect(await table.listConditon('id', [station], 'id desc')).toEqual([{ id: 8 }, { id: 4 }])
  expect(await table.listConditon('id', [station, second])).toEqual([])
  expect(await table.listConditonOR(['place'], [station, second], 'place')).toEqual([
    { place: 'depot' },
    { place: 'station' },
  ])
  // Both conditions must hold, so of the depots only row 2 goes and 7 of 8 rows stay.
  await table.delete('place', 'depot', [second])
  expect(await table.info('*', [second])).toBeUndefined()
  expect(await table.list('id')).toHaveLength(7)
})

test('pages tell how many rows there are', async () => {
  await fill(25)
  // Page 3 of size 10 skips 20 rows, which leaves five of the 25.
  const { list, pagination } = await table.page('id', 3, 10, 'id')
  expect(list.map(({ id }) => id)).toEqual([21, 22, 23, 24, 25])
  expect(pagination).toEqual({ total: 25, page: 3, size: 10 })

  const stations = await table.pageCondition('id', 1, 2, [{ key: 'place', value: 'station' }])
  expect(stations).toMatchObject({ list: [{ id: 4 }, { id: 8 }], pagination: { total: 6 } })
})

test('a connection that fails while it is given up is told only to who asked for it', async () => {
  const broken = new SqliteTable('broken', 'visit')
  const connecting = broken.connect()
  // Called before the connection has settled, so both calls wait for the same promise; only the
  // first may reject.
  const leaving = broken.disconnect()
  await expect(connecting).rejects.toBe('no engine')
  await leaving
})

test('a missing table can be emptied and dropped; other failures come as a text', async () => {
  const missing = new SqliteTable('visits', 'missing')
  await missing.clear()
  await missing.dropTable()
  await expect(missing.list('*')).rejects.toMatch('no such table: missing')
  expect(() => new SqliteTable('visits', '')).toThrow('表名不能为空')
})
