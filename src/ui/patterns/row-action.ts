import type { ToastOptions } from '@/context'

/** A button on a row's card: it does something by itself, or sends and then loads the list again. */
export type RowAction<Row, Asked extends unknown[] = []> = {
  text: string
  /** Which rows have it; all of them where absent. */
  offered?: (row: Row) => boolean
  /** Why it can't be done to the row now, if so. */
  refusal?: (row: Row) => string | ToastOptions | false | undefined
} & ({ run: (row: Row) => unknown } | Sending<Row, Asked>)

interface Sending<Row, Asked extends unknown[]> {
  /** Asked first. */
  question?: string
  /** Given, too, what the user was asked for. */
  send: (row: Row, ...asked: Asked) => Promise<unknown>
  success?: string | ToastOptions
}
