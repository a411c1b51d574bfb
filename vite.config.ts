import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { loadEnv } from 'vite'
import { defineConfig } from 'vitest/config'
import { rpxToCalc } from './src/platform/rpx.ts'
import { sampleBackend } from './backend/dev-server.ts'
import { contentPolicy } from './scripts/content-policy.js'
import { installedApp } from './scripts/installed-app.js'

/**
 * Vant draws for a screen 375 px wide; apart from hair lines, its sizes grow with the app's width.
 * Its icon font has a second source on a foreign host.
 */
const adaptVant = (value: string) =>
  value
    .replace(/(\d*\.?\d+)px\b/g, (size, px) => (px === '1' ? size : `${px * 2}rpx`))
    .replace(/,\s*url\(\/\/[^)]*\) format\("woff"\)/, '')

export default defineConfig(({ mode }) => ({
  // `vite build --mode phone` makes the pages of the phone packages.
  define: { __PHONE__: mode === 'phone' },
  plugins: [
    vue({ features: { optionsAPI: false } }),
    components({
      dirs: ['src/ui/components'],
      dts: 'src/components.d.ts',
      types: [],
    }),
    sampleBackend(),
    contentPolicy(loadEnv(mode, '.')),
    mode !== 'phone' && installedApp(),
  ],
  resolve: {
    alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) },
  },
  css: {
    postcss: {
      plugins: [
        {
          postcssPlugin: 'vant',
          Once(root, { atRule }) {
            if (!root.source?.input.file?.includes('/node_modules/vant/')) return
            root.walkDecls((declaration) => {
              declaration.value = adaptVant(declaration.value)
            })
            // The app's own styles win, in whatever order the files come.
            const layer = atRule({ name: 'layer', params: 'vant' })
            root.append(layer.append(root.nodes))
          },
        },
        {
          postcssPlugin: 'rpx',
          Declaration(declaration) {
            declaration.value = rpxToCalc(declaration.value, declaration.prop)
          },
        },
      ],
    },
  },
  // All pages are searched at the start, or the first visit of one would reload the app.
  optimizeDeps: { entries: ['index.html', 'src/**/*.vue'] },
  build: {
    // Older phones are told to update; `lib` in tsconfig.json keeps newer functions out.
    target: ['chrome105', 'safari16.4'],
    chunkSizeWarningLimit: 1200,
    rolldownOptions: {
      treeshake: {
        moduleSideEffects: [
          // Only the phone packages use it.
          { test: /@capacitor\/core/, sideEffects: false },
          // It names all endpoints, which the first page would wait for.
          { test: /\/src\/context\/app-context/, sideEffects: false },
        ],
      },
      output: {
        codeSplitting: {
          groups: [
            // Vant's sheets count on their order, which separate files would not keep.
            { name: 'vant', test: /node_modules\/vant\/.*\.css$/ },
            // All that the first page needs comes as one file,
            { name: 'start', tags: ['$initial'], priority: 1 },
            // what most others use as another,
            { name: 'shared', minShareCount: 100 },
            // and what the sign-in needs, which is most of what forms need, as a third.
            { name: 'forms', test: /src\/pages\/home\/user\/login\.vue/ },
          ],
        },
      },
    },
  },
  // A busy machine needs more than the usual five seconds.
  test: { include: ['src/**/*.test.ts', 'backend/**/*.test.ts'], testTimeout: 30_000 },
}))
