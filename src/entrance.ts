import { isSignedIn, session } from './app/session'
import { appConfig } from '@/config/app-config'
import { entryPage, openToAll } from '@/config/page-table'

const signIn = appConfig.app.pages.login.slice(1)
/** The second steps of a sign-in, which begins with the password. */
const secondSteps = ['pages/home/face/', 'pages/home/sms/']
/** The user's own pages, with the way out. */
const account = 'pages/home/user/'

/** Where somebody is led who may not open a page now. Rights are the back end's to judge. */
export function redirect(route: string): string | undefined {
  if (secondSteps.some((start) => route.startsWith(start)) && !session.extToken)
    return isSignedIn() ? entryPage : signIn
  if (openToAll(route)) return
  if (!isSignedIn()) return signIn
  // The workbench goes on with the change of organisation that broke off.
  const isOpen = route === entryPage || route.startsWith(account)
  if (session.user.isIncomplete && !isOpen) return entryPage
}
