import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { VitePWA } from 'vite-plugin-pwa'

/**
 * A release may be replaced while a phone fetches it. The start page of the next one would ask for scripts
 * that haven't come, so it isn't taken, and the fetching begins again.
 */
function knowStartPage({ workbox }) {
  const page = readFileSync(join(workbox.globDirectory, 'index.html'))
  const integrity = `sha256-${createHash('sha256').update(page).digest('base64')}`
  workbox.manifestTransforms = [
    (files) => ({
      manifest: files.map((file) => (file.url === 'index.html' ? { ...file, integrity } : file)),
    }),
  ]
}

/**
 * Browsers can put the app on the home screen, and start it without a network: a release comes to
 * the phone whole, and takes the place of the one before when that has been closed.
 */
export const installedApp = () =>
  VitePWA({
    injectRegister: null,
    registerType: 'prompt',
    integration: { beforeBuildServiceWorker: knowStartPage },
    manifest: {
      name: 'Quellin',
      short_name: 'Quellin',
      lang: 'zh-CN',
      display: 'standalone',
      orientation: 'portrait',
      background_color: '#ffffff',
      theme_color: '#ffffff',
      icons: [
        { src: '/static/image/logo.png', sizes: '360x360', type: 'image/png' },
        {
          src: '/static/image/app-icon.png',
          sizes: '512x512',
          type: 'image/png',
          purpose: 'maskable',
        },
      ],
    },
    workbox: {
      // The first visit can go on without a network, too.
      clientsClaim: true,
      globPatterns: ['**/*'],
      maximumFileSizeToCacheInBytes: 4_000_000,
      // Whatever else is asked for by its address belongs to the back end.
      navigateFallback: null,
    },
  })
