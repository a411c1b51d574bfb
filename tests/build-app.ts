import { mkdtemp, readdir, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'

/** Every run tests the sources as they are now, in a build of its own, unless it is given one. */
export default async function buildApp() {
  const given = process.env.APP_BUILD
  if (given) return requirePhone(given)
  process.env.VITE_SIMULATED_PHONE = 'true'
  const outDir = await mkdtemp(join(tmpdir(), 'quellin-'))
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  process.env.APP_BUILD = outDir
  return () => rm(outDir, { recursive: true })
}

async function requirePhone(build: string) {
  const files = await readdir(join(build, 'assets'))
  if (!files.some((name) => name.startsWith('simulated-phone')))
    throw new Error('Build the app with VITE_SIMULATED_PHONE=true: the tests need its answers.')
}
