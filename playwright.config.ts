import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.js'
import type { Day } from './tests/harness'

export default defineConfig<Day>({
  testDir: 'tests',
  globalSetup: './tests/build-app.ts',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  timeout: 60_000,
  expect: { timeout: 15_000 },
  // Tests wait more than they reckon.
  workers: '150%',
  // The longest roads come first, so that nobody waits for them at the end.
  projects: [
    { name: 'unloading', testMatch: 'unloading.spec.ts' },
    { name: 'sparse', grep: /@road/, use: { day: 'sparse' } },
    { name: 'others', testIgnore: 'unloading.spec.ts' },
  ],
  reporter: 'line',
  use: {
    // A wrong locator fails soon; a loaded machine still has time.
    actionTimeout: 15_000,
    viewport: { width: 360, height: 740 },
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    contextOptions: { reducedMotion: 'reduce' },
    serviceWorkers: 'block',
    launchOptions: { executablePath: findChromium() },
  },
})
