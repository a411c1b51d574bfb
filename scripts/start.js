import { installPackages } from './install.js'

installPackages()
const { createServer } = await import('vite')
const { platform, env } = process
// Without a screen there is no browser to open, unless a remote editor lends its own.
const open = platform !== 'linux' || Boolean(env.DISPLAY || env.WAYLAND_DISPLAY || env.BROWSER)
const server = await createServer({ server: { open } })
await server.listen()
console.log('Quellin runs on its sample back end. The README names the accounts. Ctrl+C ends it.')
server.printUrls()
