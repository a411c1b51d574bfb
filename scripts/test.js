import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { findLightChromium } from './chromium.js'
import { installBrowser, installPackages } from './install.js'

const folder = mkdtempSync(join(tmpdir(), 'quellin-test-'))
const app = join(folder, 'app')
const unitReport = join(folder, 'unit.json')
const browserReport = join(folder, 'browser.json')

/** Runs a command quietly and shows what it said when it fails. */
function step(name, command, env) {
  const start = Date.now()
  return new Promise((resolve) => {
    const child = spawn(command, { shell: true, env: { ...process.env, ...env } })
    let output = ''
    child.stdout.on('data', (text) => (output += text))
    child.stderr.on('data', (text) => (output += text))
    child.on('close', (status) => {
      const seconds = ((Date.now() - start) / 1000).toFixed(1)
      console.log(`${status === 0 ? 'ok    ' : 'FAILED'} ${name} (${seconds} s)`)
      if (status !== 0) console.log(output)
      resolve(status === 0)
    })
  })
}

/** Passed and failed tests of a runner; one that broke off without a failed test counts as one. */
function count(file, finished, read) {
  let result = { passed: 0, failed: 0 }
  try {
    result = read(JSON.parse(readFileSync(file, 'utf8')))
  } catch {
    // The runner ended before it could report.
  }
  return finished || result.failed ? result : { ...result, failed: 1 }
}

async function main() {
  installPackages()
  await installBrowser()

  const format = process.env.CI ? 'npx prettier --check .' : 'npm run --silent format'
  const formatting = step('format', format)
  // Here it writes what the others read.
  if (!process.env.CI) await formatting
  // The tests play a phone's answers.
  const building = step('build', `npm run --silent build -- --outDir ${app}`, {
    VITE_SIMULATED_PHONE: 'true',
  })
  const afterBuild = async (...rest) => (await building) && step(...rest)
  const [formatted, built, linted, typed, unit, browser] = await Promise.all([
    formatting,
    building,
    step('lint', 'npm run --silent lint'),
    // The build writes the types of the components.
    afterBuild('types', 'npm run --silent types'),
    step(
      'unit tests',
      `npm run --silent unit -- --reporter=default --reporter=json --outputFile=${unitReport}`,
    ),
    afterBuild('browser tests', 'npm run --silent browser -- --reporter=dot,json', {
      APP_BUILD: app,
      CHROMIUM_PATH: findLightChromium() ?? '',
      PLAYWRIGHT_JSON_OUTPUT_FILE: browserReport,
    }),
  ])

  const units = count(unitReport, unit, (report) => ({
    passed: report.numPassedTests,
    failed: report.numFailedTests,
  }))
  const screens = count(browserReport, browser, ({ stats }) => ({
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected,
  }))
  rmSync(folder, { recursive: true })

  process.exitCode = [formatted, built, linted, typed, unit, browser].every(Boolean) ? 0 : 1
  console.log(`${units.passed + screens.passed} passed, ${units.failed + screens.failed} failed`)
}

await main().catch((error) => {
  console.error(error.message)
  console.log('0 passed, 1 failed')
  process.exitCode = 1
})
