import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'

/** Every run tests the sources as they are now, in a build of its own, unless it is given one. */
export default async function buildApp() {
  if (process.env.APP_BUILD) return
  const outDir = await mkdtemp(join(tmpdir(), 'quellin-'))
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  process.env.APP_BUILD = outDir
  return () => rm(outDir, { recursive: true })
}
