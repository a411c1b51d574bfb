import { isAndroid, isIOS, systemInfo } from './device'
import { showModal } from './dialogs'
import { openSettings, permissionState, requestStorage, type PermissionKind } from './permissions'
import { storage } from './storage'

export type { PermissionKind } from './permissions'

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

export const appPermission = {
  /**
   * 1: granted, null: not decided yet, anything else: refused. Callers go on with 1 and null.
   * Unless silent, a refusal also shows the way to the system's settings.
   */
  async requestAuthorize(kind: PermissionKind, silent = false): Promise<number | null> {
    const answer = await permissionState(kind)
    const refused = answer !== 1 && answer !== null
    if (refused && !silent) void appPermission.gotoAppSetting(kind)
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
    const answer = await appPermission.requestAuthorize(kind)
    if (answer !== 1 && answer !== null) return false
  }
  return true
}

let asking: Promise<void> | undefined

/** Has Android ask for the shared storage until the user decides; one question at a time. */
export function checkAlbumPermission(): void {
  if (isAndroid) asking ??= askForStorage().finally(() => (asking = undefined))
}

async function askForStorage(): Promise<void> {
  const answer = await requestStorage()
  if (answer === 'denied') await askForStorage()
  else if (answer === 'blocked') await openSettings('album')
}
