import { expect } from 'vitest'
import { createBackend } from './backend'

/** Somebody who asks a back end of their own, for its tests; `use` takes another person's token. */
export const visitor = () => {
  const backend = createBackend((problem) => expect.fail(problem))
  let token = ''
  const ask = async (key: string, body?: unknown, headers: Record<string, string> = {}) => {
    const [method, url] = key.split(' ') as [string, string]
    const bytes = body instanceof Uint8Array ? body : new TextEncoder().encode(JSON.stringify(body))
    const answer = await backend.handle({
      method,
      url,
      headers: { 'content-type': 'application/json', authorization: `Bearer ${token}`, ...headers },
      body: body === undefined ? new Uint8Array() : bytes,
    })
    const json = answer.headers['content-type'] === 'application/json'
    return { status: answer.status, body: json ? JSON.parse(String(answer.body)) : answer.body }
  }
  return { backend, ask, use: (next: string) => (token = next) }
}
