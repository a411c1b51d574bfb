import { askSimulatedPhone } from '.'

type Callback = (event: object) => void
type Method = (options?: object, callback?: Callback) => unknown

const chengdu = { adCode: '510104', province: '四川省', city: '成都市' }

/** The one tag that a browser has. */
let tagText = '#enA1'
let tagFound: Callback | undefined

/** How a browser plays the native plugins. */
export const pluginAnswers: Record<string, Record<string, Method>> = {
  'Quellin-Phone': {
    openSettings: () => askSimulatedPhone('系统设置', '应用权限'),
  },

  'vardo-pontis': {
    async login() {
      const token = await askSimulatedPhone('单点登录', 'sso-token')
      if (token === undefined) return { code: -1, message: '已取消登录' }
      return { code: 0, message: '', result: { ssoList: [{ token }] } }
    },
  },

  'vardo-bdLbs': { getLBS: () => ({ ...chengdu }) },

  'vardo-aliAuth': {
    async openAuthScheme() {
      return { result: { auth_code: await askSimulatedPhone('支付账号授权', 'auth-code') } }
    },
  },

  'AP-FaceDetectModule': {
    getMetaInfo: () => ({ deviceType: 'browser' }),
    async verify() {
      const interrupted = '1003'
      return { code: Number((await askSimulatedPhone('人脸识别', '1000')) ?? interrupted) }
    },
  },

  'Quellin-NFC': {
    state: () => ({ state: 'on' }),
    listen: (_, found) => void (tagFound = found),
    async expectTag(options) {
      const { example = tagText } = options as { example?: string }
      const text = await askSimulatedPhone('NFC标签', example)
      if (text === undefined) return
      tagText = text
      tagFound?.({ id: '04A21F', records: text ? [text] : [] })
    },
    write(options) {
      tagText = (options as { text: string }).text
      return { result: 'written' }
    },
  },

  'JG-JPush': {
    requestNotificationAuthorization: () => ({ status: 2 }),
    isNotificationEnabled: () => ({ code: 1 }),
    locationServicesEnabled: () => ({ code: 0 }),
    initJPushService: nothing,
    addGeofenceListener: nothing,
    addCustomMessageListener: nothing,
    addLocalNotificationListener: nothing,
    addConnectEventListener: (_, connected) => connected?.({ connectEnable: true }),
    /** `window.dispatchEvent(new CustomEvent('notification', { detail }))` plays an arrival. */
    addNotificationListener: (_, arrived) =>
      window.addEventListener('notification', (event) => arrived?.((event as CustomEvent).detail)),
    getRegistrationID: () => ({ registerID: 'browser' }),
    setAlias: nothing,
    deleteAlias: nothing,
    setBadge: nothing,
  },
}

function nothing() {}
