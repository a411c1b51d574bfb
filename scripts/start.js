import { installPackages } from './install.js'

installPackages()
const { createServer } = await import('vite')
const server = await createServer({ server: { open: true } })
await server.listen()
console.log('Quellin runs on its sample back end. The README names the accounts. Ctrl+C ends it.')
server.printUrls()
