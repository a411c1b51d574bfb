import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect, Plugin } from 'vite'
import type { Backend } from './backend'

/** Addresses that belong to the back end: its modules and the object storage. */
export const isBackendPath = (url: string) => /^\/(\w+api|obs|oss-[\w-]+|rovavEri)\//.test(url)

export function mountBackend(
  middlewares: Connect.Server,
  findBackend: () => Backend | Promise<Backend>,
) {
  middlewares.use(async (request: IncomingMessage, response: ServerResponse, next) => {
    const { method = 'GET', url = '/', headers } = request
    if (!isBackendPath(url)) return next()
    try {
      const backend = await findBackend()
      const answer = await backend.handle({
        method,
        url,
        headers: headers as Record<string, string | undefined>,
        body: await readBody(request),
      })
      response.writeHead(answer.status, answer.headers)
      response.end(answer.body)
    } catch (error) {
      // Nobody waits any more for what a page has given up.
      if (!request.destroyed || request.complete) next(error)
    }
  })
}

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  return Buffer.concat(chunks)
}

/** The sample back end on the development server's own address. It starts afresh when edited. */
export function sampleBackend(): Plugin {
  return {
    name: 'sample-backend',
    configureServer({ middlewares, ssrLoadModule }) {
      let source: object
      let backend: Backend
      mountBackend(middlewares, async () => {
        const module = await ssrLoadModule('/backend/backend.ts')
        if (module !== source) backend = module.createBackend()
        source = module
        return backend
      })
    },
  }
}
