import { downloadFile } from './http'
import { phone, type PhoneInfo } from './phone'
import { inPhone, isIOS } from './system'
import { Failure } from './errors'

export { inPhone, isAndroid, isIOS } from './system'

/** The phone and the installed app. `prepareDevice` fills it before the first page opens. */
export const systemInfo = {
  platform: isIOS ? 'ios' : 'android',
  osName: isIOS ? 'iOS' : 'Android',
  deviceId: '',
  brand: '',
  model: '',
  system: '',
  version: '',
  versionCode: 0,
  /** The app's width in px. On a desktop browser it is that of a large phone. */
  get screenWidth() {
    return document.getElementById('app')?.clientWidth || window.innerWidth
  },
  get screenHeight() {
    return window.innerHeight
  },
  /** From where a browser has the app. */
  get origin() {
    return location.origin
  },
}

/** Asks the phone about itself. A browser has no installed app: it shows the one it was built as. */
export async function prepareDevice(app: { version: string; versionCode: number }): Promise<void> {
  const known = inPhone ? await phone.info().catch(() => undefined) : undefined
  Object.assign(systemInfo, known ?? browserInfo(app))
}

function browserInfo(app: { version: string; versionCode: number }): PhoneInfo {
  const id = crypto.getRandomValues(new Uint8Array(8))
  return {
    ...app,
    deviceId: Array.from(id, (byte) => byte.toString(16).padStart(2, '0')).join(''),
    brand: 'Browser',
    model: 'Browser',
    system: '',
  }
}

export async function lockOrientation(
  orientation: 'portrait-primary' | 'landscape-primary',
): Promise<void> {
  if (inPhone) await phone.lockOrientation({ orientation })
}

/** Whether the phone's own parts of the screen are light or dark. */
export async function setNativeStyle(style: 'light' | 'dark'): Promise<void> {
  if (inPhone) await phone.setStyle({ style })
}

/** The number on the app's icon. */
export async function setAppBadge(count: number): Promise<void> {
  if (inPhone) await phone.setBadge({ count })
  else await globalThis.navigator?.setAppBadge?.(count).catch(() => {})
}

export function vibrate(ms = 15): void {
  navigator.vibrate?.(ms)
}

export async function copyText(text: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    // Android's web views refuse the clipboard, plain http lacks it; the older way works there.
    copyByField(text)
  }
}

function copyByField(text: string): void {
  const field = document.createElement('textarea')
  field.value = text
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Failure('复制失败')
}

/** Opens the phone's dialler with the number. */
export function callPhone(number: string): void {
  location.href = `tel:${encodeURIComponent(number)}`
}

/**
 * Hands a web address to the system's browser, another scheme to the app that knows it. A bare path
 * lies where the app comes from.
 */
export function openUrl(address: string): void {
  const url = address.startsWith('/') ? location.origin + address : address
  if (!/^[a-z][\w+.-]*:/i.test(url) || /^(javascript|data|blob|file):/i.test(url)) {
    throw new Failure('无法打开该地址')
  }
  if (/^https?:/i.test(url)) window.open(url, '_blank', 'noopener')
  else location.href = url
}

/** Another installed app, known by its package name on Android and its URL scheme on iOS. */
export interface OtherApp {
  packageName: string
  scheme: string
}

export async function hasApp(app: OtherApp): Promise<boolean> {
  if (inPhone) return (await phone.hasApp(app)).installed
  return true
}

/** Downloads a package of this app and installs it. */
export async function installPackage(url: string, onProgress: (percent: number) => void) {
  if (!inPhone) {
    const { status } = await downloadFile(url, { onProgress })
    if (status !== 200) throw new Failure('下载失败')
    return
  }
  await new Promise<void>((resolve, reject) => {
    phone
      .install({ url }, ({ percent, installed, error }) => {
        onProgress(percent)
        if (error) reject(new Error(error))
        else if (installed) resolve()
      })
      .catch(reject)
  })
}

export async function restartApp(): Promise<void> {
  if (inPhone) await phone.restart()
  else location.reload()
}
