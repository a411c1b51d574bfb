import { readdirSync } from 'node:fs'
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
  'request',
  'app',
  'config',
  'platform',
  'utils',
]

const refuse = (folder, group, message) => ({
  files: [`src/${folder}/**/*.{ts,vue}`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          { group, message },
          { group: ['../../*'], message: 'Use the "@/" address.' },
        ],
      },
    ],
  },
})

const layers = floors.slice(1).map((floor, level) => {
  const above = floors.slice(0, level + 1).map((name) => `@/${name}/**`)
  return refuse(floor, above, `${floor} lies below this floor.`)
})

const subjects = readdirSync('src/pages').map((subject) =>
  refuse(
    `pages/${subject}`,
    ['@/pages/*', `!@/pages/${subject}`],
    'Open the page of another subject by its route.',
  ),
)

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

const id = '/(^i|I)d$|(^c|C)ode$|No$/'
const isId = (side) => `:matches([${side}.name=${id}], [${side}.property.name=${id}])`
const twoIds = {
  selector: `BinaryExpression[operator=/^[!=]==$/]${isId('left')}${isId('right')}`,
  message: 'Ids come as numbers and as texts: isSame() compares them.',
}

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
  {
    files: ['src/{pages,store}/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    rules: {
      'no-restricted-syntax': ['error', twoIds],
      'vue/no-restricted-syntax': ['error', twoIds],
    },
  },
  ...layers,
  ...subjects,
)
