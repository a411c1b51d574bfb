import { appConfig } from '@/config/app-config'
import { SqliteTable } from '@/platform/sqlite-table'

export interface WorkOrder {
  id?: number
  workId: string
  type: string
  name: string
  userName: string
  phone: string
  /** Places in `tags`. */
  tags: string[]
  /** Object keys of pictures. */
  pics: string[]
}

type Lists = 'tags' | 'pics'
/** Lists are kept as texts. */
export type StoredOrder = Omit<WorkOrder, Lists> & Record<Lists, string | null>

export const tags = [
  { label: '加油', type: 'success' },
  { label: '加气', type: 'warning' },
] as const

export const columns = `
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  workId CHAR(220),
  type CHAR(220),
  name CHAR(110),
  userName CHAR(220),
  phone VARCHAR(15),
  tags TEXT,
  pics TEXT NULL`

/** Each page connects to the table for itself, so that none closes it under another. */
export const workOrderTable = () => new SqliteTable<StoredOrder>(appConfig.db.name, 'demoSql')

export const readOrder = (row: StoredOrder): WorkOrder => ({
  ...row,
  tags: split(row.tags),
  pics: split(row.pics),
})

const split = (text: string | null) => text?.split(',').filter(Boolean) ?? []
