import { showToast } from './dialogs'
import { failureText } from './errors'
import { phone, type PermissionKind } from './phone'
import { inPhone } from './system'

export type { PermissionKind } from './phone'

/**
 * 1 when the app holds the permission, null when the user hasn't decided yet, -1 when refused.
 * A browser asks by itself once the position is needed, and for the others it needs none.
 */
export async function permissionState(kind: PermissionKind): Promise<number | null> {
  if (inPhone) return (await phone.permission({ kind })).answer
  if (kind !== 'location') return 1
  const permission = await navigator.permissions?.query({ name: 'geolocation' })
  return permission?.state === 'denied' ? -1 : 1
}

/** Asks Android for the use of its shared storage; 'blocked' means that it won't ask again. */
export async function requestStorage(): Promise<'granted' | 'denied' | 'blocked'> {
  return inPhone ? (await phone.requestStorage()).answer : 'granted'
}

/** Opens the system's settings page of this app. */
export async function openSettings(kind: PermissionKind): Promise<void> {
  await phone.openSettings({ kind }).catch((error) => showToast({ title: failureText(error) }))
}
