import { expect, test } from 'vitest'

const sources = Object.values(
  import.meta.glob<string>(['/src/**/*.{ts,vue}', '!/src/**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  }),
).join('\n')

const [icons] = Object.values(
  import.meta.glob<object>('/scripts/icons.json', { import: 'default', eager: true }),
)

const named = (pattern: RegExp) => [...new Set(sources.match(pattern))]

test('every picture that the app names is there', () => {
  const pictures = Object.keys(import.meta.glob('/public/**/*.*'))
  const missing = named(/\bstatic\/[\w./-]+\.(png|svg|jpeg|gif)/g).filter(
    (path) => !pictures.includes(`/public/${path}`),
  )
  expect(missing).toEqual([])
})

test('every icon class that the app names has a glyph', () => {
  const missing = named(/\bcl-icon-[\w-]*\w/g).filter(
    (name) => !(name.replace('cl-icon-', '') in icons!),
  )
  expect(missing).toEqual([])
})
