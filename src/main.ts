import { createPinia } from 'pinia'
import { appConfig } from '@/config/app-config'
import { manifest } from '@/config/manifest'
import { entryPage, pageRecords, tabs } from '@/config/page-table'
import { startPages } from '@/platform/pages'
import { keepOnPhone, offerRelease } from '@/platform/release'
import { createPhoneApp } from '@/platform/renderer'
import App from './app.vue'
import { redirect } from './entrance'
import { launch } from './launch'
import '@/ui/theme/index.css'

/** The workbench, the first page, comes without the long list of all others. */
async function loadPage(route: string) {
  if (route === entryPage) return (await import('./pages/home/index/home.vue')).default
  return (await import('./page-files')).loadPage(route)
}

const app = createPhoneApp(App)
app.use(createPinia())
app.mount(document.querySelector('#app')!)

const signIn = appConfig.app.pages.login.slice(1)
const tabRoutes = tabs.map(({ pagePath }) => pagePath)

await launch()
void startPages({
  pages: pageRecords,
  tabs: tabRoutes,
  roots: [...tabRoutes, signIn],
  entryPage,
  title: manifest.name,
  load: loadPage,
  onMissing: offerRelease,
  redirect,
})

// After the first page, which comes sooner without it.
setTimeout(keepOnPhone, 5000)
