import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect, Plugin } from 'vite'
import { createBackend, isBackendPath } from './backend'

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  return Buffer.concat(chunks)
}

function mountBackend(middlewares: Connect.Server) {
  const backend = createBackend()
  middlewares.use(async (request: IncomingMessage, response: ServerResponse, next) => {
    const url = request.url ?? '/'
    if (!isBackendPath(url)) return next()
    try {
      const answer = await backend.handle({
        method: request.method ?? 'GET',
        url,
        headers: request.headers as Record<string, string | undefined>,
        body: await readBody(request),
      })
      response.writeHead(answer.status, answer.headers)
      response.end(answer.body)
    } catch (error) {
      next(error)
    }
  })
}

/** The sample back end on the app's own address, in the development and the preview server. */
export function sampleBackend(): Plugin {
  return {
    name: 'sample-backend',
    configureServer: ({ middlewares }) => mountBackend(middlewares),
    configurePreviewServer: ({ middlewares }) => mountBackend(middlewares),
  }
}
