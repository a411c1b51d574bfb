import { reactive } from 'vue'
import { appConfig } from '@/config/app-config'
import { storage } from '@/platform/storage'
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

/**
 * Who is signed in. The `user` store is the way to it for everything above this floor.
 *
 * A session is this user in this organisation with this token. Whatever the app stores ends with it,
 * unless `lasting` names it, and an answer that comes for an earlier session changes nothing.
 */
export const session = reactive({
  token: storage.get<string>('token') || appConfig.test.token,
  user: storage.get<UserInfo>('userInfo') ?? { ...nobody },
  /** Stands between the password and the second step of a sign-in. The phone never stores it. */
  extToken: '',
})

/** Beginnings of the stored keys that outlive a session. */
const lasting = [
  // These belong to the phone.
  'username',
  'storage_deviceId',
  'registerID',
  'network',
  // These say whose they are, and show to nobody else.
  'menu.',
  'orgHistory',
  'unsent.',
]

const isLasting = (key: string) => lasting.some((start) => key.startsWith(start))

export const isSignedIn = () => !!(session.token && session.user.userId)

/** The present user in the present organisation, as a text to compare and to name things by. */
export const sessionOwner = () => `${session.user.userId}@${session.user.orgCode}`

/** The key for work that isn't sent yet: it stays on the phone for whoever did it, and where. */
export const unsentKey = (name: string) => `unsent.${sessionOwner()}.${name}`

/** Replaces the token of the same user. */
export function keepToken(token: string): void {
  session.token = token
  storage.set('token', token)
}

export function keepUser(user: UserInfo): void {
  const before = sessionOwner()
  session.user = user
  if (sessionOwner() !== before) {
    storage.clear((key) => key === 'token' || isLasting(key))
  }
  storage.set('userInfo', user)
}

function forget(): void {
  storage.clear(isLasting)
  Object.assign(session, { token: '', extToken: '', user: { ...nobody } })
}

/** Begins a session with a token that was just granted. */
export function startSession(token: string): void {
  forget()
  keepToken(token)
}

/** Forgets the user and leaves every open page for the login page. */
export function signOut(): void {
  forget()
  router.push({ path: appConfig.app.pages.login, mode: 'reLaunch' })
}
