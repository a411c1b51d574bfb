import { nativePlugin } from './plugins'

export type PermissionKind = 'camera' | 'album' | 'location' | 'push'

export interface PhoneInfo {
  /** Stays the same for as long as the app is installed. */
  deviceId: string
  brand: string
  model: string
  /** The operating system's version. */
  system: string
  version: string
  versionCode: number
}

/** What the installed app asks of the phone beyond its web view: the app's own native plugin. */
interface PhonePlugin {
  info(): Promise<PhoneInfo>
  lockOrientation(options: { orientation: string }): Promise<void>
  setStyle(options: { style: 'light' | 'dark' }): Promise<void>
  setBadge(options: { count: number }): Promise<void>
  hasApp(options: { packageName: string; scheme: string }): Promise<{ installed: boolean }>
  /** Downloads and installs; reports the percentage until it resolves. */
  install(
    options: { url: string },
    onProgress: (event: { percent: number; installed?: boolean; error?: string }) => void,
  ): Promise<string>
  restart(): Promise<void>
  permission(options: { kind: PermissionKind }): Promise<{ answer: number | null }>
  requestStorage(): Promise<{ answer: 'granted' | 'denied' | 'blocked' }>
  openSettings(options: { kind: PermissionKind }): Promise<void>
  openDocument(options: { name: string; base64: string }): Promise<void>
  saveToAlbum(options: { name: string; base64: string }): Promise<void>
  getSecret(options: { key: string }): Promise<{ value: string | null }>
  setSecret(options: { key: string; value: string }): Promise<void>
  removeSecret(options: { key: string }): Promise<void>
}

export const phone = nativePlugin<PhonePlugin>('Quellin-Phone')
