import { createPinia } from 'pinia'
import { h } from 'vue'
import { appConfig } from '@/config/app-config'
import { manifest } from '@/config/manifest'
import { entryPage, pageRecords, tabs } from '@/config/page-table'
import { restartApp } from '@/platform/device'
import { startPages } from '@/platform/pages'
import { keepOnPhone, offerRelease } from '@/platform/release'
import { createPhoneApp } from '@/platform/renderer'
import LoadFailed from '@/ui/components/cl-result/load-failed.vue'
import App from './app.vue'
import { redirect } from './entrance'
import { launch } from './launch'
import Workbench from './pages/home/index/home.vue'
import '@/ui/theme/index.css'

const signIn = appConfig.app.pages.login.slice(1)
const tabRoutes = tabs.map(({ pagePath }) => pagePath)

/** The workbench comes with the start; it and the sign-in do without the long list of all pages. */
async function loadPage(route: string) {
  if (route === entryPage) return Workbench
  if (route === signIn) return (await import('./pages/home/user/login.vue')).default
  return (await import('./page-files')).loadPage(route)
}

const app = createPhoneApp(App)
app.use(createPinia())
app.mount(document.querySelector('#app')!)

/** Pages import what this file gives, so it doesn't wait for them at its top. */
async function start() {
  await launch()
  await startPages({
    pages: pageRecords,
    tabs: tabRoutes,
    roots: [...tabRoutes, signIn],
    entryPage,
    title: manifest.name,
    load: loadPage,
    onMissing: (remember) => offerRelease(remember).catch(() => {}),
    standIn: () => h(LoadFailed, { onRetry: restartApp }),
    redirect,
  })
  document.querySelector('.splash')!.remove()
}
void start()

// After the first page, which comes sooner without it.
setTimeout(keepOnPhone, 5000)
