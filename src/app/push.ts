import { pageRecords } from '@/config/page-table'
import { appPermission } from '@/platform/app-permission'
import { isIOS, setAppBadge } from '@/platform/device'
import { showToast } from '@/platform/dialogs'
import { emit, listen } from '@/platform/events'
import { isAtRoot, returnToRoot } from '@/platform/pages'
import { pushPlugin, type PushNotification } from '@/platform/push'
import { storage } from '@/platform/storage'
import { router } from './router'
import { session } from './session'

export { pushPlugin } from '@/platform/push'

const NOTICE_TIME = 3000

let pushBadgeCount = 0

/** Starts push handling, once for as long as the app runs. */
export function initPush(): void {
  void (isIOS ? askOnIOS() : askOnAndroid())
  void pushPlugin.initJPushService()
  void pushPlugin.addConnectEventListener({}, ({ connectEnable }) =>
    emit('connectStatusChange', connectEnable),
  )
  void pushPlugin.addNotificationListener({}, receive)
  void pushPlugin.addCustomMessageListener({}, showAsText)
  void pushPlugin.addLocalNotificationListener({}, showAsText)
  listen<boolean>('connectStatusChange', async (connected) => {
    if (connected) storage.set('registerID', (await pushPlugin.getRegistrationID()).registerID)
  })
}

/** The number on the app's icon and with the push service. */
export function setPushBadge(count: number): void {
  pushBadgeCount = count
  void pushPlugin.setBadge({ badge: count })
  void setAppBadge(count)
}

/** The back end reaches a user's phone by the staff number as its alias. */
export function deletePushAlias(staffENo: string): void {
  void pushPlugin.deleteAlias({ sequence: Number(staffENo) })
}

async function askOnIOS(): Promise<void> {
  void pushPlugin.addGeofenceListener({}, () =>
    showToast({ title: '触发地理围栏', duration: NOTICE_TIME }),
  )
  const { status } = await pushPlugin.requestNotificationAuthorization()
  if (status < 2) showToast({ title: '您还没有打开通知权限', duration: NOTICE_TIME })
  const { code: located } = await pushPlugin.locationServicesEnabled()
  if (located && (await pushPlugin.getLocationAuthorizationStatus()).status < 3) {
    await pushPlugin.requestLocationAuthorization()
  }
}

async function askOnAndroid(): Promise<void> {
  const { code } = await pushPlugin.isNotificationEnabled()
  if (Number(code) === 0) await appPermission.gotoAppSetting('push')
}

function showAsText(event: object): void {
  showToast({ title: JSON.stringify(event), duration: NOTICE_TIME })
}

function receive({ notificationEventType, extras }: PushNotification): void {
  emit('reciveNotification')
  if (!extras) return
  if (notificationEventType === 'notificationOpened') void open(extras.acUrl)
  else if (extras.acUrl) setPushBadge(pushBadgeCount + 1)
}

/** Nothing that the user has begun is closed unasked. */
async function open(address?: string): Promise<void> {
  if (!session.token) return void router.push({ path: router.pages.login, mode: 'reLaunch' })
  if (address && !router.isTab(address)) return openPage(address)
  if (!(await returnToRoot())) return
  if (address) router.push({ path: address, mode: 'switchTab' })
  else router.push({ path: '/pages/home/index/home', mode: 'reLaunch' })
}

function openPage(address: string): void {
  if (!isPage(address)) return showToast({ title: '页面不存在' })
  // Going back from it leads to the messages, or to what the user was about.
  router.push({ path: address, query: { action: isAtRoot() ? 'push' : undefined } })
}

const isPage = (address: string) =>
  pageRecords.some(({ route }) => `/${route}` === address.split('?')[0])
