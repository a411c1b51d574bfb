import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { build } from 'vite'

/** Browsers can put the app on the home screen and start it without a network: its worker knows all files. */
export const installedApp = () => ({
  name: 'installed-app',
  apply: 'build',
  async writeBundle({ dir }) {
    const files = {}
    for (const name of readdirSync(dir, { recursive: true })) {
      const file = join(dir, name)
      if (!statSync(file).isFile()) continue
      const path = encodeURI(`/${name.replaceAll('\\', '/')}`)
      files[path] = `sha256-${createHash('sha256').update(readFileSync(file)).digest('base64')}`
    }
    await build({
      configFile: false,
      publicDir: false,
      logLevel: 'warn',
      define: { __FILES__: JSON.stringify(files) },
      build: {
        outDir: dir,
        emptyOutDir: false,
        rolldownOptions: {
          input: 'src/platform/service-worker.ts',
          output: { format: 'iife', entryFileNames: 'sw.js' },
        },
      },
    })
  },
})
