import { createPinia } from 'pinia'
import { appConfig } from '@/config/app-config'
import { entryPage, globalStyle, pageRecords, tabs } from '@/config/page-table'
import { router } from '@/config/router'
import { session } from '@/config/session'
import { startPages } from '@/platform/pages'
import { keepOnPhone, offerRelease } from '@/platform/release'
import { createPhoneApp } from '@/platform/renderer'
import App from './app.vue'
import { launch } from './launch'
import '@/ui/theme/index.css'

/** The workbench, the first page, comes without the long list of all others. */
async function loadPage(route: string) {
  if (route === entryPage) return (await import('./pages/home/index/home.vue')).default
  try {
    return await (await import('./page-files')).loadPage(route)
  } catch (error) {
    await offerRelease(route)
    throw error
  }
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

// After the first page, which comes sooner without it.
setTimeout(keepOnPhone, 5000)
