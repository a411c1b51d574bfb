import { isSignedIn, session } from './app/session'
import { appConfig } from '@/config/app-config'
import { entryPage, openToAll } from '@/config/page-table'
import { showToast } from '@/platform/dialogs'
import { useMenuStore } from '@/store/menu'
import { catalogue } from './pages/home/index/model/menu-catalogue'

const signIn = appConfig.app.pages.login.slice(1)
/** The second steps of a sign-in, which begins with the password. */
const secondSteps = ['pages/home/face/', 'pages/home/sms/']

const folderOf = (link: string) => link.slice(1, link.lastIndexOf('/') + 1)

/** Pages beside that of a menu entry, and below it, are for those who have such an entry. */
function isGranted(route: string): boolean {
  const leading = catalogue.filter(
    ({ link }) => link.startsWith('/') && route.startsWith(folderOf(link)),
  )
  const own = new Set(useMenuStore().menuList.map(({ icon }) => icon))
  return !leading.length || leading.some(({ name }) => own.has(name))
}

/** Where somebody is led who may not open a page now. An address from outside proves no right to it. */
export function redirect(route: string, isForeign?: boolean): string | undefined {
  if (secondSteps.some((start) => route.startsWith(start)) && !session.extToken) return signIn
  if (openToAll(route)) return
  if (!isSignedIn()) return signIn
  if (route === entryPage) return
  // The workbench goes on with the change of organisation that broke off.
  if (session.user.isIncomplete) return entryPage
  if (isForeign && !isGranted(route)) {
    showToast({ title: '无权限访问' })
    return entryPage
  }
}
