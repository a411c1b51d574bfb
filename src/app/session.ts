import { reactive } from 'vue'
import { appConfig } from '@/config/app-config'
import { TooLate } from '@/platform/errors'
import { startAnew } from '@/platform/pages'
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
  /** Nothing but its name is known of the organisation: its record has yet to come. */
  isIncomplete?: boolean
}

const nobody: UserInfo = Object.freeze({
  userId: '',
  staffENo: '',
  realname: '',
  orgCode: '',
  orgName: '',
  orgType: '',
  orgId: '',
})

/**
 * Who is signed in. The `user` store is the way to it for everything above this floor.
 *
 * A session is this user in this organisation with this token. All of it changes in one step, here and
 * on the phone, and nothing of the one before is left: whatever the app stores ends with it, unless
 * `lasting` names it, and an answer that comes for an earlier session changes nothing.
 */
export const session = reactive({
  token: storage.get<string>('token') || appConfig.test.token,
  user: storage.get<UserInfo>('userInfo') ?? nobody,
  /** Leads from the password to the second step of a sign-in. Stored, as its code is read elsewhere. */
  extToken: storage.get<string>('extToken') ?? '',
  /** How often somebody has begun to sign in. */
  signIns: 0,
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

/**
 * Does something that belongs to this session, or to this attempt to sign in. If another one has
 * taken its place when it ends, it fails as too late.
 */
export function inSession<T>(work: () => Promise<T>): Promise<T> {
  const { token, signIns } = session
  return work().finally(() => {
    if (session.token !== token || session.signIns !== signIns) throw new TooLate()
  })
}

function change(token: string, user: UserInfo): void {
  const before = sessionOwner()
  Object.assign(session, { token, user })
  // First, as it makes room for what follows.
  if (sessionOwner() !== before) storage.clear(isLasting)
  storage.set('token', token || undefined)
  storage.set('userInfo', user.userId ? user : undefined)
}

/** Replaces the token of the same user. */
export const keepToken = (token: string) => change(token, session.user)

export const keepUser = (user: UserInfo) => change(session.token, user)

export function keepExtToken(extToken: string): void {
  session.extToken = extToken
  storage.set('extToken', extToken || undefined)
}

function forget(): void {
  change('', nobody)
  keepExtToken('')
}

/** Whoever begins to sign in ends what was there, and what others had begun. */
export function beginSignIn(): void {
  forget()
  session.signIns++
}

/** Begins a session with a token that was just granted. */
export const startSession = (token: string) => change(token, nobody)

/** Takes the user to another organisation, with the token for it. */
export function enterOrganisation(
  token: string,
  { orgCode, orgName }: Pick<UserInfo, 'orgCode' | 'orgName'>,
): void {
  const { userId, staffENo, realname, phone, email, avatar } = session.user
  const person = { userId, staffENo, realname, phone, email, avatar }
  change(token, { ...nobody, ...person, orgCode, orgName, isIncomplete: true })
}

/** Forgets the user and leaves every open page for the login page. */
export function signOut(): void {
  forget()
  // Without the login page the last user's would stay.
  router.push({ path: appConfig.app.pages.login, mode: 'reLaunch', fail: startAnew })
}
