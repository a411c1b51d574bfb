import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** The floors of the house, top first. A room uses only the floors below its own. */
const floors = [
  'pages',
  'ui/patterns',
  'ui/components',
  'ui/theme',
  'context',
  'store',
  'service',
  'config',
  'platform',
]

const layers = floors.map((floor, level) => ({
  files: [`src/${floor}/**/*.{ts,vue}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          {
            group: floors.slice(0, level).map((above) => `@/${above}/**`),
            message: `${floor} lies below this floor.`,
          },
          { group: ['../../*'], message: 'Use the "@/" address.' },
        ].filter(({ group }) => group.length),
      },
    ],
  },
}))

const phoneGlobals = [
  'window',
  'navigator',
  'localStorage',
  'sessionStorage',
  'indexedDB',
  'fetch',
  'XMLHttpRequest',
  'location',
  'history',
].map((name) => ({ name, message: 'Ask src/platform/ for it.' }))

export default ts.config(
  { ignores: ['dist/', 'public/', 'src/components.d.ts', 'test-results/', 'playwright-report/'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  prettier,
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['src/platform/**', 'src/**/*.test.ts'],
    rules: {
      'no-restricted-globals': ['error', ...phoneGlobals],
      'no-console': ['error', { allow: ['info', 'warn', 'error'] }],
    },
  },
  ...layers,
)
