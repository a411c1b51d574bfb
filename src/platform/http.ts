import { formText, withQuery } from '@/utils/query'
import { Failure } from './errors'

export interface HttpRequest {
  url: string
  method?: string
  /** The query string on GET, the body otherwise. */
  data?: unknown
  header?: Record<string, string>
  /** How long the exchange may stand still, in ms. */
  timeout?: number
}

export interface HttpResponse<T = unknown> {
  status: number
  data: T
}

/** How long an exchange may stand still, in milliseconds. */
const PATIENCE = 60000

/** Answers for every HTTP status, JSON already parsed. Rejects when nothing came back. */
export async function send(request: HttpRequest): Promise<HttpResponse> {
  const method = (request.method ?? 'GET').toUpperCase()
  const header = { ...request.header }
  const inQuery = method === 'GET'
  const { status, data } = await exchange({
    method,
    url: inQuery ? withQuery(request.url, request.data) : request.url,
    body: inQuery ? undefined : encodeBody(request.data, header),
    header,
    patience: request.timeout,
  })
  return { status, data: parseBody(data as string) }
}

/** Sends a file's bytes as they are. */
export function putFile(url: string, file: Blob, contentType: string): Promise<HttpResponse> {
  return exchange({ method: 'PUT', url, body: file, header: { 'Content-Type': contentType } })
}

export function downloadFile(
  url: string,
  { onProgress }: { onProgress?: (percent: number) => void } = {},
): Promise<HttpResponse<Blob>> {
  return exchange({
    method: 'GET',
    url,
    header: {},
    responseType: 'blob',
    onProgress,
  }) as Promise<HttpResponse<Blob>>
}

/** Also names the body's type where the caller didn't. */
function encodeBody(data: unknown, header: Record<string, string>): XMLHttpRequestBodyInit | null {
  if (data === undefined || data === null) return null
  if (data instanceof FormData || data instanceof Blob) return data
  const typeName = Object.keys(header).find((name) => name.toLowerCase() === 'content-type')
  if (!typeName) header['Content-Type'] = 'application/json'
  if (typeof data === 'string') return data
  const isForm = typeName && header[typeName]!.includes('application/x-www-form-urlencoded')
  return isForm ? formText(data) : JSON.stringify(data)
}

function parseBody(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

interface Exchange {
  method: string
  url: string
  header: Record<string, string>
  body?: XMLHttpRequestBodyInit | null
  responseType?: 'blob'
  onProgress?: (percent: number) => void
  patience?: number
}

function exchange({
  method,
  url,
  header,
  body,
  responseType,
  onProgress,
  patience = PATIENCE,
}: Exchange) {
  return new Promise<HttpResponse>((resolve, reject) => {
    const request = new XMLHttpRequest()
    const start = Date.now()
    const wait = () => (request.timeout = Date.now() - start + patience)
    request.open(method, url)
    wait()
    request.responseType = responseType ?? 'text'
    for (const [name, value] of Object.entries(header)) request.setRequestHeader(name, value)
    request.onprogress = ({ lengthComputable, loaded, total }) => {
      wait()
      if (lengthComputable) onProgress?.(Math.round((loaded / total) * 100))
    }
    // Who listens to an upload asks other hosts for leave first; files are sent with theirs anyway.
    if (method === 'PUT') request.upload.onprogress = wait
    request.onload = () => resolve({ status: request.status || -1, data: request.response })
    request.ontimeout = () => reject(new Failure('请求超时'))
    // A browser that begins to leave the app ends all exchanges, also if it stays after all.
    request.onerror = request.onabort = () => reject(new Failure('网络连接失败，请检查网络后重试'))
    request.send(body)
  })
}
