import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Has no window to look at, and needs half the time. */
const light = 'chromium-headless-shell'
const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', light]

function find(names) {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync)
}

/** The installed browser that the tests drive; without one the test runner uses its own. */
export const findChromium = () => process.env.CHROMIUM_PATH || find(names)
/** The one for tests that nobody watches. */
export const findLightChromium = () => process.env.CHROMIUM_PATH || find([light, ...names])
