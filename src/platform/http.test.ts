import { expect, test, vi } from 'vitest'
import { send, type HttpRequest } from './http'

/** Answers every call with what it was sent. */
class EchoRequest {
  static answer: { status: number; text: string } | undefined
  status = 200
  response: unknown
  upload = {}
  onload?: () => void
  onerror?: () => void
  private call: unknown[] = []
  private type = ''

  open(method: string, url: string) {
    this.call = [method, url]
  }
  setRequestHeader(name: string, value: string) {
    if (name.toLowerCase() === 'content-type') this.type = value
  }
  send(body?: string | null) {
    this.status = EchoRequest.answer?.status ?? 200
    // JSON turns an undefined body into null, which is why GET rows expect null as well.
    this.response = EchoRequest.answer?.text ?? JSON.stringify([...this.call, body, this.type])
    // Status 0 plays a connection that failed, so the error handler runs instead of `onload`.
    if (this.status) this.onload?.()
    else this.onerror?.()
  }
}
vi.stubGlobal('XMLHttpRequest', EchoRequest)

const FORM = 'application/x-www-form-urlencoded'

test.each<[HttpRequest, unknown[]]>([
  [
    { url: '/a', data: { b: '中 &', c: undefined, d: 0 } },
    ['GET', '/a?b=%E4%B8%AD%20%26&d=0', null, ''],
  ],
  [{ url: '/a?b=1', method: 'get', data: { c: 2 } }, ['GET', '/a?b=1&c=2', null, '']],
  [{ url: '/a', data: {} }, ['GET', '/a', null, '']],
  [
    { url: '/a', method: 'post', data: { b: [1] } },
    ['POST', '/a', '{"b":[1]}', 'application/json'],
  ],
  [
    { url: '/a', method: 'POST', data: { b: 'x y', c: '' }, header: { 'content-type': FORM } },
    ['POST', '/a', 'b=x%20y&c=', FORM],
  ],
  [{ url: '/a', method: 'DELETE' }, ['DELETE', '/a', null, '']],
])('sends %j', async (request, sent) => {
  // The field is static and outlives a test, so the echo is switched back on here.
  EchoRequest.answer = undefined
  expect((await send(request)).data).toEqual(sent)
})

test('answers for every status, with text where the body is no JSON', async () => {
  EchoRequest.answer = { status: 502, text: '<h1>Bad gateway</h1>' }
  expect(await send({ url: '/a' })).toEqual({ status: 502, data: '<h1>Bad gateway</h1>' })

  EchoRequest.answer = { status: 0, text: '' }
  await expect(send({ url: '/a' })).rejects.toThrow('网络连接失败')
})
