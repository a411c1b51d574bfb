import { inPhone, isAndroid, isIOS, systemInfo } from './device'
import { showModal, showToast } from './dialogs'
import { failureText } from './errors'
import { phone, type PermissionKind } from './phone'
import { storage } from './storage'

export type { PermissionKind } from './phone'

const prompts: Record<PermissionKind, { title: string; content: string }> = {
  push: {
    title: '通知权限开启提醒',
    content: '您还没有开启通知权限，无法接受到消息通知，请前往设置！',
  },
  camera: {
    title: '相机权限开启提醒',
    content: '您还没有开启相机权限，无法使用相机，请前往设置！',
  },
  location: {
    title: '定位权限开启提醒',
    content: '您还没有开启定位权限，无法获取定位，请前往设置！',
  },
  album: {
    title: '相册权限开启提醒',
    content: isIOS
      ? '您还没有开启相册权限，无法访问相册，请前往设置！'
      : '您还没有开启相册权限，需要获取读写手机存储（系统提示为访问设备上的照片、媒体内容和文件）权限，请前往设置！',
  },
}

const DEVICE_ID = 'storage_deviceId'

/** 1: granted, null: not decided yet, anything else: refused. */
const isRefused = (answer: number | null) => answer !== 1 && answer !== null

/** A browser asks by itself once the position is needed, and for the others it needs none. */
async function permissionState(kind: PermissionKind): Promise<number | null> {
  if (inPhone) return (await phone.permission({ kind })).answer
  if (kind !== 'location') return 1
  const permission = await navigator.permissions?.query({ name: 'geolocation' })
  return permission?.state === 'denied' ? -1 : 1
}

/** Opens the system's settings page of this app. */
const openSettings = (kind: PermissionKind) =>
  phone.openSettings({ kind }).catch((error) => showToast({ title: failureText(error) }))

export const appPermission = {
  /** Unless silent, a refusal also shows the way to the system's settings. */
  async requestAuthorize(kind: PermissionKind, silent = false): Promise<number | null> {
    const answer = await permissionState(kind)
    if (isRefused(answer) && !silent) void appPermission.gotoAppSetting(kind)
    return answer
  },

  /** Explains what is missing before it opens the settings, unless told to go there directly. */
  async gotoAppSetting(kind: PermissionKind, direct = false): Promise<void> {
    if (direct || (await showModal({ ...prompts[kind], confirmText: '去设置' }))) {
      await openSettings(kind)
    }
  },

  /** Names this phone to the back end, the same for as long as the app's storage lives. */
  getDeviceInfo(): string {
    const known = storage.get<string>(DEVICE_ID)
    if (known) return known
    storage.set(DEVICE_ID, systemInfo.deviceId)
    return systemInfo.deviceId
  },
}

/** Asks for one after the other; the user has been shown the way to the settings after a refusal. */
export async function mayUseAll(...kinds: PermissionKind[]): Promise<boolean> {
  for (const kind of kinds) {
    if (isRefused(await appPermission.requestAuthorize(kind))) return false
  }
  return true
}

/** For either of two kinds: a refused second one doesn't count while the first is undecided. */
export async function mayUse([first, second]: PermissionKind[]): Promise<boolean> {
  const answer = await appPermission.requestAuthorize(first!)
  if (isRefused(answer)) return false
  const other = second ? await appPermission.requestAuthorize(second) : null
  return answer === null || !isRefused(other)
}

let asking: Promise<void> | undefined

/** Has Android ask for the shared storage until the user decides; one question at a time. */
export function checkAlbumPermission(): void {
  if (isAndroid) asking ??= askForStorage().finally(() => (asking = undefined))
}

/** A blocked one won't be asked for again. */
async function askForStorage(): Promise<void> {
  const answer = inPhone ? (await phone.requestStorage()).answer : 'granted'
  if (answer === 'denied') await askForStorage()
  else if (answer === 'blocked') await openSettings('album')
}
