const originOf = (address = '') => (/^https:\/\//.test(address) ? new URL(address).origin : '')

/** The built app loads from itself, its back end and the map of tankers, and from nowhere else. */
export function contentPolicy(settings) {
  const sources = (...names) => {
    const origins = names.map((name) => originOf(settings[name])).filter(Boolean)
    return ["'self'", ...new Set(origins)].join(' ')
  }
  const backend = ['VITE_HOST', 'VITE_FILE_HOST', 'VITE_STORAGE_HOST']
  // A page in a frame is also asked whether it is there.
  const pages = sources(...backend, 'VITE_DELIVERY_MAP_PAGE')
  const policy = [
    "default-src 'self'",
    "script-src 'self' 'wasm-unsafe-eval'",
    "style-src 'self' 'unsafe-inline'",
    `img-src ${sources(...backend, 'VITE_SAMPLE_PICTURE')} data: blob:`,
    `media-src ${sources(...backend)} data: blob:`,
    `connect-src ${pages} data: blob:`,
    "font-src 'self' data:",
    `frame-src ${pages} blob:`,
    "worker-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
  ].join('; ')

  return {
    name: 'content-policy',
    apply: 'build',
    transformIndexHtml: () => [
      {
        tag: 'meta',
        attrs: { 'http-equiv': 'Content-Security-Policy', content: policy },
        injectTo: 'head-prepend',
      },
    ],
  }
}
