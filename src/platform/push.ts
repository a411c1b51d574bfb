import { hasPlugin, nativePlugin } from './plugins'

export interface PushNotification {
  notificationEventType: 'notificationOpened' | 'notificationArrived'
  messageID?: string
  title?: string
  content?: string
  extras?: { acUrl?: string }
}

type Listen<Event> = (options: object, called: (event: Event) => void) => Promise<unknown>

interface PushPlugin {
  locationServicesEnabled(): Promise<{ code: number }>
  getLocationAuthorizationStatus(): Promise<{ status: number }>
  requestLocationAuthorization(): Promise<void>
  requestNotificationAuthorization(): Promise<{ status: number }>
  isNotificationEnabled(): Promise<{ code: number | string }>
  initJPushService(): Promise<void>
  addGeofenceListener: Listen<object>
  addConnectEventListener: Listen<{ connectEnable: boolean }>
  addNotificationListener: Listen<PushNotification>
  addCustomMessageListener: Listen<object>
  addLocalNotificationListener: Listen<object>
  getRegistrationID(): Promise<{ registerID: string }>
  setAlias(options: { alias: string; sequence: number }): Promise<void>
  deleteAlias(options: { sequence: number }): Promise<void>
  setBadge(options: { badge: number }): Promise<void>
}

/** Without the push service nothing ever arrives, and no call is answered. */
const silence = new Proxy({} as PushPlugin, { get: () => () => new Promise(() => {}) })

export const pushPlugin = hasPlugin('JG-JPush') ? nativePlugin<PushPlugin>('JG-JPush') : silence
