import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The installed browser that the tests drive; without one the test runner uses its own. */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return (
    process.env.CHROMIUM_PATH ||
    folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync)
  )
}
