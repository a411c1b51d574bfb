import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** The first has no window and needs half the time. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

/** The installed browser that the tests drive; without one the test runner uses its own. */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return (
    process.env.CHROMIUM_PATH ||
    names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync)
  )
}
