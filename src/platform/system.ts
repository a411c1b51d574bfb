import { Capacitor } from '@capacitor/core'
import { Failure } from './errors'

declare global {
  /** Set by the build. */
  const __PHONE__: boolean
}

/** True in a build for the phone, false in a browser, where the phone's plugins are left out. */
export const inPhone = __PHONE__

/** A desktop browser plays an Android phone. */
export const isIOS = __PHONE__
  ? Capacitor.getPlatform() === 'ios'
  : /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent)
export const isAndroid = !isIOS

/**
 * Beside the sample back end a browser plays what it lacks of a phone: ready answers stand in for the
 * face check, the scanner and tags. A build for people leaves that out.
 */
export const playsPhone =
  !__PHONE__ && (import.meta.env.DEV || import.meta.env.VITE_SIMULATED_PHONE === 'true')

export async function loadSimulatedPhone() {
  if (!playsPhone) throw new Failure('此设备不支持该功能')
  return import('./simulated-phone')
}
