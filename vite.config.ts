import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { rpxToCalc } from './src/platform/rpx.ts'
import { sampleBackend } from './backend/dev-server.ts'

export default defineConfig(({ mode }) => ({
  // `vite build --mode phone` makes the pages of the phone packages.
  define: { __PHONE__: mode === 'phone' },
  plugins: [
    vue(),
    components({
      dirs: ['src/ui/components'],
      dts: 'src/components.d.ts',
      types: [],
    }),
    sampleBackend(),
  ],
  resolve: {
    alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) },
  },
  css: {
    postcss: {
      plugins: [
        {
          postcssPlugin: 'rpx',
          Declaration(declaration) {
            const { prop, value } = declaration
            if (value.includes('rpx')) declaration.value = rpxToCalc(value, prop)
          },
        },
      ],
    },
  },
  build: { target: 'es2022', chunkSizeWarningLimit: 1200 },
  test: { include: ['src/**/*.test.ts', 'backend/**/*.test.ts'] },
}))
