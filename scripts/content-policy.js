/** The built app loads from itself and from the hosts that its settings name, and from nowhere else. */
export function contentPolicy(settings) {
  const origins = Object.values(settings)
    .filter((value) => /^https:\/\//.test(value))
    .map((value) => new URL(value).origin)
  const hosts = ["'self'", ...new Set(origins)].join(' ')
  const policy = [
    `default-src ${hosts}`,
    "script-src 'self' 'wasm-unsafe-eval'",
    `style-src 'self' 'unsafe-inline'`,
    `img-src ${hosts} data: blob:`,
    `media-src ${hosts} data: blob:`,
    `connect-src ${hosts} data: blob:`,
    "font-src 'self' data:",
    `frame-src ${hosts} blob:`,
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
