import { RequestError } from '@/request/request'

/** A back end has answered, but only that it didn't do what was asked. */
export class Refusal extends RequestError {}

interface Answer {
  code?: string
  msg?: string
  message?: string
  success?: boolean
  isSuccess?: boolean
}

/**
 * Some back ends say beside their data whether they did what was asked. If not, this fails as for a
 * broken connection, in their own words. `msg` of the result holds what they said, whatever its name.
 */
export async function accepted<T extends Answer>(call: Promise<T>, refusal?: string) {
  const answer = await call
  const msg = answer.message || answer.msg || ''
  const done = answer.success ?? answer.isSuccess ?? answer.code === '0'
  if (!done) throw new Refusal(msg || refusal || '')
  return { ...answer, msg }
}
