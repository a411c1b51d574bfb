import { Failure } from '@/platform/errors'

/** Why a request came to nothing. */
export class RequestError extends Failure {
  constructor(
    msg: string,
    readonly code?: string | number,
    /** What a toast says in its place. */
    readonly toast = msg,
  ) {
    super(msg)
  }
}

/** The back end has answered: no. It would say so again. */
export class Refusal extends RequestError {
  /** What was refused. */
  url?: string
}

/** Nobody knows whether it was done: the request went out, and no word of the back end came back. */
export class NoAnswer extends RequestError {}

/** Reads what has to be known before something is sent. If that fails, nothing is in doubt yet. */
export const readFirst = <Answer>(call: Promise<Answer>) =>
  call.catch((error: unknown): never => {
    throw error instanceof NoAnswer ? new RequestError(error.msg) : error
  })
