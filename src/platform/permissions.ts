import { phone, type PermissionKind } from './phone'
import { inPhone } from './system'

export type { PermissionKind } from './phone'

const browserNames: Partial<Record<PermissionKind, string>> = {
  camera: 'camera',
  location: 'geolocation',
}

/**
 * 1 when the app holds the permission, null when the user hasn't decided yet, -1 when refused.
 * A browser asks by itself once the facility is used, so only its refusal counts.
 */
export async function permissionState(kind: PermissionKind): Promise<number | null> {
  if (inPhone) return (await phone.permission({ kind })).answer
  const name = browserNames[kind] as PermissionName | undefined
  if (!name) return 1
  const state = await navigator.permissions?.query({ name }).catch(() => undefined)
  return state?.state === 'denied' ? -1 : 1
}

/** Asks Android for the use of its shared storage; 'blocked' means that it won't ask again. */
export async function requestStorage(): Promise<'granted' | 'denied' | 'blocked'> {
  return inPhone ? (await phone.requestStorage()).answer : 'granted'
}

/** Opens the system's settings page of this app. */
export async function openSettings(kind: PermissionKind): Promise<void> {
  await phone.openSettings({ kind })
}
