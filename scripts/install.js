import { execSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { findChromium } from './chromium.js'

const run = (command) => execSync(command, { stdio: 'inherit' })

/** Installs the npm packages when there are none or package-lock.json has changed since. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  const changed = (file) => statSync(file).mtimeMs
  if (existsSync(installed) && changed(installed) >= changed('package-lock.json')) return
  console.log('Installing packages ...')
  run('npm install --no-audit --no-fund --loglevel=error')
}

/** Sees to it that a browser for the tests starts, with fonts for Chinese text where we can. */
export async function installBrowser() {
  if (await browserStarts()) return
  const isRoot = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  const roads = [
    `npx playwright install --only-shell ${isRoot ? '--with-deps ' : ''}chromium`,
    ...(isRoot
      ? ['apt-get update && apt-get install -y chromium chromium-headless-shell fonts-noto-cjk']
      : []),
  ]
  for (const road of roads) {
    console.log('Installing a browser for the tests ...')
    try {
      run(road)
    } catch {
      continue
    }
    if (await browserStarts()) return
  }
  console.error('No Chromium starts here. Install one and name it in CHROMIUM_PATH.')
}

async function browserStarts() {
  const { chromium } = await import('@playwright/test')
  try {
    const browser = await chromium.launch({ executablePath: findChromium() })
    await browser.close()
    return true
  } catch {
    return false
  }
}
