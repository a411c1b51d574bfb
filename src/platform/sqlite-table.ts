/*
 * Turns calls on one table into SQL and sends it over a connection that is opened when first
 * needed. Reading methods hand their clauses to select, writing ones compose their own statement,
 * and both end in run, which gets the connection from join. Values of records and conditions are
 * bound to question marks, whereas names, column definitions and orderings go into the text as
 * they stand. Backup and restore don't use this connection but move whole database files.
 */
import { openFile, unzip, writeFile, zip } from './files'
import {
  connectDatabase,
  exportDatabase,
  importDatabase,
  isDatabaseOpen,
  type SqlConnection,
  type SqlRow,
  type SqlValue,
} from './sql'
import { checkAlbumPermission } from './app-permission'
import { Failure } from './errors'

export interface SqlCondition {
  key: string
  value: string | number
}

export interface SqlPage<Row> {
  list: Row[]
  pagination: { total: number; page: number; size: number }
}

/** Column names; like table names and orderings, they are always fixed texts of the app. */
type Fields = string | readonly string[]

/**
 * The path doesn't depend on the database; restoring reads what the last backup of any of them
 * wrote here.
 */
const BACKUP = '_downloads/database_backup.zip'

/**
 * One table of a database on the phone. Tables of one database share its connection, which lasts
 * until the last of them has disconnected. Failures reject with their message as a text.
 */
export class SqliteTable<Row extends object = SqlRow> {
  /**
   * The promise is kept rather than its result, so calls made while the database is still opening
   * share one connection. It is undefined before the first use, after disconnecting and after a
   * failed attempt.
   */
  private connection?: Promise<SqlConnection>

  constructor(
    readonly dbName: string,
    readonly tableName: string,
  ) {
    if (!dbName) throw new Failure('数据库名不能为空')
    if (!tableName) throw new Failure('表名不能为空')
  }

  isOpenDb(): boolean {
    return isDatabaseOpen(this.dbName)
  }

  /**
   * Opens the database ahead of its first use. Statements connect by themselves, too, even after a
   * disconnect.
   */
  async connect(): Promise<void> {
    await this.join()
  }

  async disconnect(): Promise<void> {
    const leaving = this.connection
    // Cleared before the waiting starts, so that a call made meanwhile gets a new connection and
    // not the one about to close.
    this.connection = undefined
    // Whoever asked for it hears that it couldn't be made.
    const connection = await leaving?.catch(() => {})
    await connection?.close().catch(rejectWithText)
  }

  /**
   * The first failure stops the rest; nothing here undoes the statements that ran before it.
   */
  async executeSql(statements: readonly string[]): Promise<void> {
    for (const statement of statements) await this.run(statement)
  }

  async tableExists(): Promise<boolean> {
    const find = `SELECT name FROM sqlite_master WHERE type = 'table' AND name = ?`
    return (await this.run(find, [this.tableName])).length > 0
  }

  /**
   * A table that exists already keeps its columns, even if other ones are given here.
   */
  async createTable(columns: string): Promise<void> {
    await this.run(`CREATE TABLE IF NOT EXISTS ${this.tableName} (${columns})`)
  }

  async dropTable(): Promise<void> {
    await this.run(`DROP TABLE IF EXISTS ${this.tableName}`)
  }

  async clear(): Promise<void> {
    // DELETE knows no IF EXISTS, so a missing table has to be ruled out first.
    if (await this.tableExists()) await this.run(`DELETE FROM ${this.tableName}`)
  }

  /** Replaces the row that has the same primary key. */
  add(record: object): Promise<void> {
    return this.addAll([record])
  }

  /** At least one record, and all with the same fields; an engine takes some 30,000 values at once. */
  async addAll(records: readonly object[]): Promise<void> {
    // The first record names the columns for all, and values are matched by position alone, so
    // every record needs its fields in the same order. Two records with id and note give (id,note)
    // VALUES (?,?),(?,?) and four values in a row.
    const columns = Object.keys(records[0]!)
    const places = `(${columns.map(() => '?')})`
    await this.run(
      `INSERT OR REPLACE INTO ${this.tableName} (${columns}) VALUES ${records.map(() => places)}`,
      records.flatMap((record) => Object.values(record).map(toColumn)),
    )
  }

  /**
   * Takes the whole row, not just its changes: a column left out falls back to its default.
   * Without a row of that key, one is inserted.
   */
  update(record: object): Promise<void> {
    return this.add(record)
  }

  /**
   * Undefined when no row matches. If several do, which one comes is not fixed, as no order is
   * given.
   */
  async info(fields: Fields = '*', conditions: SqlCondition[] = []): Promise<Row | undefined> {
    return (await this.select(fields, where(conditions), 'LIMIT 1'))[0]
  }

  list(fields: Fields, order?: string): Promise<Row[]> {
    return this.select(fields, orderBy(order))
  }

  listConditon(fields: Fields, conditions: SqlCondition[], order?: string): Promise<Row[]> {
    return this.select(fields, where(conditions), orderBy(order))
  }

  /** Rows that meet any of the conditions, one for each combination of the fields. */
  listConditonOR(fields: Fields, conditions: SqlCondition[], order?: string): Promise<Row[]> {
    // The fields also form the GROUP BY clause, so they must be column names; a star is no valid
    // SQL there.
    return this.select(fields, where(conditions, 'OR'), `GROUP BY ${fields}`, orderBy(order))
  }

  page(fields: Fields, page: number, size: number, order?: string): Promise<SqlPage<Row>> {
    return this.pageCondition(fields, page, size, [], order)
  }

  async pageCondition(
    fields: Fields,
    page: number,
    size: number,
    conditions: SqlCondition[],
    order?: string,
  ): Promise<SqlPage<Row>> {
    // Count and rows use the same conditions, so the total covers all pages. They are two
    // statements, and a write between them can make the two differ.
    const found = where(conditions)
    const [count] = await this.select<{ total: number }>('COUNT(*) AS total', found)
    // Pages count from 1: page 3 of size 10 has the offset 20.
    const part = { text: 'LIMIT ? OFFSET ?', values: [size, (page - 1) * size] }
    const list = await this.select(fields, found, orderBy(order), part)
    return { list, pagination: { total: count!.total, page, size } }
  }

  /**
   * The column is required, so the statement has a WHERE clause even without further conditions.
   */
  async delete(column: string, value: string | number, others: SqlCondition[] = []) {
    const { text, values } = where([{ key: column, value }, ...others])
    await this.run(`DELETE FROM ${this.tableName} ${text}`, values)
  }

  async backupDatabaseToExternalStorage(): Promise<void> {
    try {
      // Restoring takes the database's name from this file name, so both must keep the same form.
      const file = new File([await exportDatabase(this.dbName)], `${this.dbName}.db`)
      await writeFile(BACKUP, await zip([file]))
    } catch (error) {
      console.error('文件压缩失败：', error)
    }
  }

  /**
   * Databases are replaced one by one. A failure is logged, not passed on, and leaves those before
   * it restored.
   */
  async restoreDatabase(): Promise<void> {
    try {
      for (const file of await unzip(await openFile(BACKUP))) {
        const bytes = new Uint8Array(await file.arrayBuffer())
        await importDatabase(file.name.replace(/\.db$/, ''), bytes)
      }
    } catch (error) {
      console.error('文件解压失败：', error)
    }
  }

  /**
   * Clauses must come in the order SQL wants them. Their values are strung together in that same
   * order, which matches them to the question marks; empty clauses add only a space.
   */
  private select<Found = Row>(fields: Fields, ...clauses: (Clause | string)[]): Promise<Found[]> {
    const parts = clauses.map((clause) =>
      typeof clause === 'string' ? { text: clause, values: [] } : clause,
    )
    const statement = [`SELECT ${fields} FROM ${this.tableName}`, ...parts.map(({ text }) => text)]
    const values = parts.flatMap((part) => part.values)
    return this.run(statement.join(' '), values) as Promise<Found[]>
  }

  private async run(statement: string, values?: SqlValue[]): Promise<SqlRow[]> {
    const connection = await this.join()
    return connection.run(statement, values).catch(rejectWithText)
  }

  private join(): Promise<SqlConnection> {
    if (this.connection) return this.connection
    checkAlbumPermission()
    this.connection = connectDatabase(this.dbName).catch((error: Error) => {
      // Forgets the failed attempt, so that the next call tries again instead of hearing the old
      // failure.
      this.connection = undefined
      return rejectWithText(error)
    })
    return this.connection
  }
}

/**
 * A piece of SQL with one value for each of its question marks, in their order.
 */
interface Clause {
  text: string
  values: SqlValue[]
}

function where(conditions: SqlCondition[], join = 'AND'): Clause {
  const tests = conditions.map(({ key }) => `${key} = ?`).join(` ${join} `)
  // Without conditions the text is empty and every row matches. For place and id it reads WHERE
  // place = ? AND id = ?.
  return { text: tests && `WHERE ${tests}`, values: conditions.map(({ value }) => plain(value)) }
}

const orderBy = (order?: string) => (order ? `ORDER BY ${order}` : '')

/** An id may come as JSON text, in quotes; the table holds it without them. */
function plain(value: string | number): string | number {
  // The s flag lets the dot match line breaks as well. Numbers and texts without surrounding
  // quotes pass unchanged.
  if (typeof value === 'number' || !/^".*"$/s.test(value)) return value
  try {
    return JSON.parse(value) as string
  } catch {
    // Text in quotes that isn't valid JSON, such as "a"b", is compared as it is.
    return value
  }
}

/**
 * Undefined becomes NULL, but null becomes the text null. True becomes 1, an array its items
 * joined by commas, and other objects JSON.
 */
function toColumn(value: unknown): SqlValue {
  if (value === undefined) return null
  if (typeof value === 'string' || typeof value === 'number') return value
  if (typeof value === 'boolean') return Number(value)
  return Array.isArray(value) ? value.join() : JSON.stringify(value)
}

/** Of the engine's own messages this one concerns its user. */
function rejectWithText({ message }: Error): never {
  // Throws a bare string, so callers that catch it find no message property. Only codes at the
  // very start of the message count.
  throw /^SQLITE_(FULL|IOERR)/.test(message) ? '手机存储读写失败，请清理空间后重试' : message
}
