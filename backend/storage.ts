import { createCipheriv, createHmac } from 'node:crypto'
import { Reply, under, type Call, type Handlers } from './answers'
import { asset, type Chain } from './data/chain'

const sign = (method: string, path: string, expires: string, type = '') =>
  createHmac('sha256', 'sample').update([method, path, expires, type].join('\n')).digest('hex')

/** The path under which a file can be sent or fetched for ten minutes. */
function signedPath(method: string, { query }: Call) {
  const path = `/obs/${query.bucketName}/${query.objectKey}`
  const expires = String(Date.now() + 600_000)
  const signature = sign(method, path, expires, query.contentType)
  // Encoded only after signing, since the signature covers the plain path. Splitting first keeps
  // the slashes: `/obs/b/a b.png` becomes `/obs/b/a%20b.png`.
  const encoded = path.split('/').map(encodeURIComponent).join('/')
  return `${encoded}?expires=${expires}&signature=${signature}`
}

function isSigned(method: string, { path, query, headers }: Call) {
  const type = method === 'PUT' ? headers['content-type'] : undefined
  // A missing `expires` becomes NaN, which is never greater than the clock, so `sign` isn't
  // reached without one.
  return (
    Number(query.expires) > Date.now() &&
    query.signature === sign(method, path, query.expires!, type)
  )
}

/** Hands out the addresses of stored files. */
export const storage = (): Handlers =>
  under('/sysmgtapi/bc-content/ObsOps', {
    'GET /getUploadUrl': (call) => signedPath('PUT', call),
    'GET /getDownloadUrl': (call) => signedPath('GET', call),
  })

/** The object storage: signed files, the manuals, and the announcement of new versions. */
export function storedFiles({ files }: Chain): Handlers {
  // Only the first slash after the prefix turns into a colon: `/obs/b/goods/7.svg` is kept as
  // `b:goods/7.svg`.
  const nameOf = (path: string) => path.replace('/obs/', '').replace('/', ':')
  const refused = new Reply(403, '签名无效或已过期')

  return {
    'PUT /obs/*': (call) => {
      if (!isSigned('PUT', call)) return refused
      const type = call.headers['content-type'] ?? 'application/octet-stream'
      files.set(nameOf(call.path), { type, bytes: call.bytes })
      return new Reply(200, '')
    },
    'GET /obs/*': (call) => {
      if (!isSigned('GET', call)) return refused
      const file = files.get(nameOf(call.path))
      return file ? sendFile(call, file.type, file.bytes) : new Reply(404, '文件不存在')
    },
    'GET /oss-tolqb-staff-pre/*': (call) =>
      call.path.endsWith('.mp4')
        ? sendFile(call, 'video/mp4', asset('guide.mp4'))
        : sendFile(call, 'application/pdf', asset('manual.pdf')),
    'GET /rovavEri/perm/public/pre/oss.json': () => ({ content: encrypt(versions) }),
  }
}

/** Players ask for parts of a video. */
function sendFile({ headers }: Call, type: string, bytes: Uint8Array) {
  // Ranges without a start, or several at once, don't match and get the whole file with status
  // 200.
  const range = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '')
  if (!range) return new Reply(200, bytes, { 'content-type': type, 'accept-ranges': 'bytes' })
  const start = Number(range[1])
  // The last byte is inclusive and capped: `bytes=100-` of 1000 bytes gives 100 to 999.
  const end = Math.min(Number(range[2] || bytes.length - 1), bytes.length - 1)
  return new Reply(206, bytes.subarray(start, end + 1), {
    'content-type': type,
    'content-range': `bytes ${start}-${end}/${bytes.length}`,
  })
}

const versions = {
  staffList: [],
  orgList: [],
  edition_number_android: 4700,
  edition_number_iOS: 4700,
}

function encrypt(value: unknown) {
  const cipher = createCipheriv('sm4-ecb', 'quellin-sample-0', null)
  return cipher.update(JSON.stringify(value), 'utf8', 'hex') + cipher.final('hex')
}
