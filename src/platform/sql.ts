import { Failure } from './errors'
import type { SqlAnswer, SqlJob } from './sql-worker'

export type SqlValue = string | number | null
export type SqlRow = Record<string, SqlValue>

export interface SqlConnection {
  /** Runs a statement whose values are bound to its question marks; answers its rows. */
  run(statement: string, values?: SqlValue[]): Promise<SqlRow[]>
  close(): Promise<void>
}

const users = new Map<string, number>()

/** Ms in which even a slow phone has its database open. */
const patience = 20_000

export function isDatabaseOpen(name: string): boolean {
  return users.has(name)
}

/** All who connect to a database share it. It closes when the last of them has closed. */
export async function connectDatabase(name: string): Promise<SqlConnection> {
  users.set(name, (users.get(name) ?? 0) + 1)
  /** Answers whether nobody is connected any more. */
  function leave(): boolean {
    const others = users.get(name)! - 1
    if (others) users.set(name, others)
    else users.delete(name)
    return !others
  }
  const silence = setTimeout(() => giveUp('本地数据库没有响应'), patience)
  try {
    await ask({ kind: 'open', name })
  } catch (error) {
    leave()
    throw error
  } finally {
    clearTimeout(silence)
  }
  let open = true
  return {
    async close() {
      if (!open) return
      open = false
      if (leave()) await ask({ kind: 'close', name })
    },
    run: (statement, values = []) =>
      ask({ kind: 'run', name, statement, values }) as Promise<SqlRow[]>,
  }
}

/** The database's file, as it would lie in the app's folder. */
export function exportDatabase(name: string): Promise<Uint8Array<ArrayBuffer>> {
  return ask({ kind: 'export', name }) as Promise<Uint8Array<ArrayBuffer>>
}

/** Puts the file in the database's place. Whoever is connected goes on with the new content. */
export async function importDatabase(name: string, bytes: Uint8Array): Promise<void> {
  await ask({ kind: 'import', name, bytes })
}

let worker: Worker | undefined
let lastId = 0
const waiting = new Map<number, (answer: SqlAnswer) => void>()

function ask(job: SqlJob): Promise<unknown> {
  worker ??= startWorker()
  const id = ++lastId
  worker.postMessage({ id, job })
  return new Promise((resolve, reject) => {
    waiting.set(id, (answer) =>
      'error' in answer ? reject(new Failure(answer.error)) : resolve(answer.result),
    )
  })
}

function startWorker(): Worker {
  const started = new Worker(new URL('./sql-worker.ts', import.meta.url), { type: 'module' })
  started.onmessage = ({ data }: MessageEvent<SqlAnswer>) => {
    waiting.get(data.id)?.(data)
    waiting.delete(data.id)
  }
  started.onerror = () => giveUp('本地数据库无法启动，请检查网络后重试')
  return started
}

/** Nothing that was asked of the worker comes any more; the next call starts another one. */
function giveUp(error: string): void {
  const failed = [...waiting]
  waiting.clear()
  worker?.terminate()
  worker = undefined
  for (const [id, tell] of failed) tell({ id, error })
}
