import sqlite3InitModule, {
  type Database,
  type SAHPoolUtil,
  type Sqlite3Static,
} from '@sqlite.org/sqlite-wasm'
import engine from '@sqlite.org/sqlite-wasm/sqlite3.wasm?url'
import { Failure } from './errors'

export type SqlJob =
  | { kind: 'open' | 'close' | 'export'; name: string }
  | { kind: 'run'; name: string; statement: string; values: (string | number | null)[] }
  | { kind: 'import'; name: string; bytes: Uint8Array }

export type SqlAnswer = { id: number } & ({ result: unknown } | { error: string })

const databases = new Map<string, Database>()
let pool: SAHPoolUtil | undefined
let lastJob: Promise<void> = Promise.resolve()

/** Jobs run one after the other, in the order of their calls. */
onmessage = ({ data }: MessageEvent<{ id: number; job: SqlJob }>) => {
  lastJob = lastJob.then(async () => {
    try {
      pool ??= await openPool()
      postMessage({ id: data.id, result: work(pool, data.job) })
    } catch (error) {
      postMessage({ id: data.id, error: (error as Error).message })
    }
  })
}

function work(files: SAHPoolUtil, job: SqlJob): unknown {
  const path = `/_doc/${job.name}.db`
  switch (job.kind) {
    case 'open':
      return open(files, job.name, path)
    case 'close':
      return close(job.name)
    case 'run':
      return run(job.name, job.statement, job.values)
    case 'export':
      return whileClosed(files, job.name, path, () => files.exportFile(path))
    case 'import':
      return whileClosed(files, job.name, path, () => void files.importDb(path, job.bytes))
  }
}

function open(files: SAHPoolUtil, name: string, path: string): void {
  if (databases.has(name)) return
  const database = new files.OpfsSAHPoolDb(path)
  // Changes are as safe as without it, and written four times as fast. Nobody else uses the file.
  database.exec('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL')
  databases.set(name, database)
}

/** A database that is closed has all its changes in its one file. */
function whileClosed<Result>(
  files: SAHPoolUtil,
  name: string,
  path: string,
  act: () => Result,
): Result {
  const wasOpen = databases.has(name)
  if (files.getFileNames().includes(path)) open(files, name, path)
  close(name)
  const result = act()
  if (wasOpen) open(files, name, path)
  return result
}

function close(name: string): void {
  databases.get(name)?.close()
  databases.delete(name)
}

function run(name: string, sql: string, values: (string | number | null)[]): unknown {
  const database = databases.get(name)
  if (!database) throw new Failure('数据库未打开')
  return database.exec({
    sql,
    bind: values.length ? values : undefined,
    rowMode: 'object',
    returnValue: 'resultRows',
  })
}

const startEngine: (options: { locateFile(): string }) => Promise<Sqlite3Static> = sqlite3InitModule

/** Older phones and private windows have no files that the engine could work on. */
async function hasFiles(): Promise<boolean> {
  try {
    await navigator.storage.getDirectory()
    return 'createSyncAccessHandle' in FileSystemFileHandle.prototype
  } catch {
    return false
  }
}

/**
 * After a reload the page before may still hold the files for a moment. An attempt that fails must
 * not delete them, which it would by itself.
 */
async function openPool(): Promise<SAHPoolUtil> {
  if (!(await hasFiles()))
    throw new Failure('手机没有本地数据库需要的文件功能，请升级系统或退出无痕浏览')
  const sqlite = await startEngine({ locateFile: () => engine }).catch(() => {
    throw new Failure('本地数据库无法启动，请检查网络后重试')
  })
  const options = {
    initialCapacity: 12,
    forceReinitIfPreviouslyFailed: true,
    preserveOnInitFailure: true,
  }
  for (let tries = 1; ; tries++) {
    try {
      return await sqlite.installOpfsSAHPoolVfs(options)
    } catch {
      if (tries === 20) throw new Failure('本地数据库无法打开，可能正被另一个窗口使用')
      await new Promise((resolve) => setTimeout(resolve, 150))
    }
  }
}
