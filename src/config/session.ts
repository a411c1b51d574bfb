import { reactive } from 'vue'
import { storage } from '@/platform/storage'
import { appConfig } from './app-config'
import { router } from './router'

/** The signed-in user as the back end describes them; fields that nobody names here are kept too. */
export interface UserInfo {
  userId: string
  staffENo: string
  realname: string
  orgCode: string
  orgName: string
  /** "80" a station, "60" a depot, "30" an organisation that may employ drivers. */
  orgType: string
  orgId: string
  phone?: string
  email?: string
  /** The picture as "bucket:key". */
  avatar?: string
  /** 1: locked. */
  status?: number
  /** 1: disabled. */
  disableFlag?: number
  updateByName?: string
  firstOrgLevelCode?: string
  getDate?: string
}

const nobody: UserInfo = {
  userId: '',
  staffENo: '',
  realname: '',
  orgCode: '',
  orgName: '',
  orgType: '',
  orgId: '',
}

/** Who is signed in. The `user` store is the way to it for everything above this floor. */
export const session = reactive({
  token: storage.get<string>('token') || appConfig.test.token,
  user: storage.get<UserInfo>('userInfo') ?? { ...nobody },
})

export function keepToken(token: string): void {
  session.token = token
  storage.set('token', token)
}

export function keepUser(user: UserInfo): void {
  session.user = user
  storage.set('userInfo', user)
}

/** Forgets the user and leaves every open page for the login page. */
export function signOut(): void {
  for (const key of ['userInfo', 'token', 'messagetips', 'bankDeposite.tips']) storage.remove(key)
  session.token = ''
  session.user = { ...nobody }
  router.push({ path: appConfig.app.pages.login, mode: 'reLaunch' })
}
