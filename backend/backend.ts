export interface BackendRequest {
  method: string
  /** Path and query, as in the address. */
  url: string
  headers: Record<string, string | undefined>
  body: Uint8Array
}

export interface BackendAnswer {
  status: number
  headers: Record<string, string>
  body: string | Uint8Array
}

export interface Backend {
  handle(request: BackendRequest): Promise<BackendAnswer>
}

/** Addresses that belong to the back end: its module prefixes and the object storage. */
export const isBackendPath = (url: string) => /^\/(\w+api|obs)(\/|$)/.test(url)

export function createBackend(): Backend {
  return {
    async handle({ method, url }) {
      return {
        status: 404,
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ code: '404', msg: `没有这个接口：${method} ${url}`, data: null }),
      }
    },
  }
}
