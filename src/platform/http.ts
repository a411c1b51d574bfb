export interface HttpRequest {
  url: string
  method?: string
  /** The query string on GET, the body otherwise. */
  data?: unknown
  header?: Record<string, string>
  timeout?: number
}

export interface HttpResponse<T = unknown> {
  status: number
  data: T
  header: Record<string, string>
}

type Progress = (percent: number) => void

const TIMEOUT = 60000

/** Answers for every HTTP status, JSON already parsed. Rejects when nothing came back. */
export async function send(request: HttpRequest): Promise<HttpResponse> {
  const method = (request.method ?? 'GET').toUpperCase()
  const header = { ...request.header }
  const inQuery = method === 'GET'
  const answer = await exchange({
    method,
    url: inQuery ? withQuery(request.url, request.data) : request.url,
    body: inQuery ? undefined : encodeBody(request.data, header),
    header,
    timeout: request.timeout,
  })
  return { ...answer, data: parseBody(answer.data as string) }
}

/** Sends a file's bytes as they are. */
export function putFile(
  url: string,
  file: Blob,
  contentType: string,
  onProgress?: Progress,
): Promise<HttpResponse> {
  const header = { 'Content-Type': contentType }
  return exchange({ method: 'PUT', url, body: file, header, onSent: onProgress, timeout: 0 })
}

export function downloadFile(
  url: string,
  options: { header?: Record<string, string>; onProgress?: Progress } = {},
): Promise<HttpResponse<Blob>> {
  return exchange({
    method: 'GET',
    url,
    header: options.header ?? {},
    responseType: 'blob',
    onReceived: options.onProgress,
    timeout: 0,
  }) as Promise<HttpResponse<Blob>>
}

export function withQuery(url: string, data: unknown): string {
  const query = typeof data === 'string' ? data : formEncode(data)
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url
}

function formEncode(data: unknown): string {
  return Object.entries(data ?? {})
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => {
      const text = typeof value === 'object' ? JSON.stringify(value) : String(value)
      return `${encodeURIComponent(key)}=${encodeURIComponent(text)}`
    })
    .join('&')
}

/** Also names the body's type where the caller didn't. */
function encodeBody(data: unknown, header: Record<string, string>): XMLHttpRequestBodyInit | null {
  if (data === undefined || data === null) return null
  if (data instanceof FormData || data instanceof Blob) return data
  const typeName = Object.keys(header).find((name) => name.toLowerCase() === 'content-type')
  if (!typeName) header['Content-Type'] = 'application/json'
  if (typeof data === 'string') return data
  const isForm = typeName && header[typeName]!.includes('application/x-www-form-urlencoded')
  return isForm ? formEncode(data) : JSON.stringify(data)
}

export function parseBody(text: string): unknown {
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
  timeout?: number
  onSent?: Progress
  onReceived?: Progress
}

function exchange(call: Exchange): Promise<HttpResponse> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open(call.method, call.url)
    request.timeout = call.timeout ?? TIMEOUT
    request.responseType = call.responseType ?? 'text'
    for (const [name, value] of Object.entries(call.header)) request.setRequestHeader(name, value)
    if (call.onSent) request.upload.onprogress = reportTo(call.onSent)
    if (call.onReceived) request.onprogress = reportTo(call.onReceived)
    request.onload = () =>
      resolve({
        status: request.status || -1,
        data: request.response,
        header: readHeaders(request.getAllResponseHeaders()),
      })
    request.ontimeout = () => reject(new Error('请求超时'))
    request.onerror = () => reject(new Error('网络连接失败，请检查网络后重试'))
    request.send(call.body)
  })
}

function reportTo(progress: Progress) {
  return (event: ProgressEvent) => {
    if (event.lengthComputable) progress(Math.round((event.loaded / event.total) * 100))
  }
}

function readHeaders(text: string): Record<string, string> {
  const lines = text.trim().split(/\r?\n/).filter(Boolean)
  return Object.fromEntries(
    lines.map((line) => {
      const colon = line.indexOf(':')
      return [line.slice(0, colon).toLowerCase(), line.slice(colon + 1).trim()]
    }),
  )
}
