import { Failure } from '@/platform/errors'
import { onUnload } from '@/platform/pages'
import { SqliteTable } from '@/platform/sqlite-table'

/**
 * A table of the device modules' database on the phone, as long as the page lives. It fails as the
 * back end does.
 */
export function useDeviceTable<Row extends object>(name: string, columns: string) {
  const table = new SqliteTable<Row>('deviceSql', name)
  let created: Promise<void> | undefined
  onUnload(() => void table.disconnect())

  return async <Answer>(act: (table: SqliteTable<Row>) => Promise<Answer>): Promise<Answer> => {
    try {
      await (created ??= table.createTable(columns))
      return await act(table)
    } catch (error) {
      created = undefined
      throw new Failure(String(error))
    }
  }
}
