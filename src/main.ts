import { createPinia } from 'pinia'
import { appConfig } from '@/config/app-config'
import { entryPage, globalStyle, pageRecords, tabs } from '@/config/page-table'
import { router } from '@/config/router'
import { session } from '@/config/session'
import { startPages } from '@/platform/pages'
import { createPhoneApp } from '@/platform/renderer'
import App from './app.vue'
import { launch } from './launch'
import '@/ui/theme/index.css'

const pages = import.meta.glob<{ default: object }>([
  './pages/**/*.vue',
  '!./pages/**/components/**',
])

async function loadPage(route: string) {
  const load = pages[`./pages/${route.slice('pages/'.length)}.vue`]
  const { default: page } = await (load ?? (() => import('./pages/not-found.vue')))()
  return page
}

router.beforeEach(({ path }, next) => {
  const open = path === appConfig.app.pages.login || path.startsWith('/pages/demo')
  if (open || session.token) next()
  else router.login()
})

const app = createPhoneApp(App)
app.use(createPinia())
app.mount(document.querySelector('#app')!)

const tabRoutes = tabs.map(({ pagePath }) => pagePath)

await launch()
void startPages({
  pages: pageRecords,
  tabs: tabRoutes,
  roots: [...tabRoutes, appConfig.app.pages.login.slice(1)],
  entryPage,
  title: globalStyle.title,
  load: loadPage,
})
