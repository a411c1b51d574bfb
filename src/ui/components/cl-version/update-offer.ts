import type { UserInfo } from '@/app/session'
import { settings } from '@/config/settings'
import { Failure } from '@/platform/errors'

/** The published versions. While the lists name anybody, only they are offered the gray one. */
export interface UpdateConfig {
  staffList: string[]
  orgList: string[]
  /** The number 1: the app fetches whole packages itself; else the companion app does. */
  package_Adress?: number | string
  [field: string]: unknown
}

export interface UpdateOffer {
  name: string
  notes: string[]
  url: string
  /** Changes the installed app; any other package replaces it. */
  isPatch: boolean
  /** The app fetches and installs it; else the system is given the address. */
  isDirect: boolean
}

interface Installed {
  osName: string
  version: string
  versionCode: number
}

const RESOURCE_PACKAGE = 1
/** Counts as the newest version where none is announced. */
const FIRST_VERSION = 100

/** What the app installs by itself could be anybody's, if it came from anywhere else. */
const isOurs = (url: string) =>
  url.startsWith('https://') &&
  [settings.storageHost, settings.packageHost].includes(new URL(url).origin)

/** The version that this user's app is to be updated to, if any. */
export function pickOffer(
  config: UpdateConfig,
  user: Pick<UserInfo, 'staffENo' | 'orgCode'>,
  installed: Installed,
): UpdateOffer | undefined {
  const { staffList, orgList } = config
  const isGray = staffList.length + orgList.length > 0
  if (isGray && !staffList.includes(user.staffENo) && !orgList.includes(user.orgCode)) return

  const isIOS = installed.osName === 'iOS'
  const gray = isGray ? '_gray' : ''
  const read = (name: string) => String(config[`${name}_${isIOS ? 'iOS' : 'android'}`] ?? '')
  const newest = Number(read(`edition_number${gray}`)) || FIRST_VERSION
  if (installed.versionCode >= newest) return

  const isPatch =
    Number(read(`package_type${gray}`)) === RESOURCE_PACKAGE &&
    read(`edition_name${gray}_first`) === installed.version
  if (isGray && isIOS && !isPatch) return

  const isOwnDownload = config.package_Adress === 1
  const wholePackage = isOwnDownload || isGray ? `edition_url${gray}` : 'edition_url_pontis'
  const url = read(isPatch ? `edition_url_wgt${gray}` : wholePackage)
  const isDirect = isPatch || (isOwnDownload && url.includes('.apk'))
  if (isDirect && !isOurs(url)) throw new Failure('更新包地址无效')
  const notes = read(`describe${gray}`)
  return {
    name: read(`edition_name${gray}`),
    notes: notes.split(notes.includes('<br>') ? '<br>' : '<br/>'),
    url,
    isPatch,
    isDirect,
  }
}
