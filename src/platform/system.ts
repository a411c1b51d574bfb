import { Capacitor } from '@capacitor/core'
import { Failure } from './errors'

declare global {
  /** Set by the build. */
  const __PHONE__: boolean
}

/** True in a build for the phone, false in a browser, where the phone's plugins are left out. */
export const inPhone = __PHONE__

/** A desktop browser plays an Android phone. */
export const isIOS = inPhone
  ? Capacitor.getPlatform() === 'ios'
  : /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent)
export const isAndroid = !isIOS

/** What plays the phone in a browser. A build for the phone leaves it out. */
export async function loadSimulatedPhone() {
  if (__PHONE__) throw new Failure('此设备不支持该功能')
  return import('./simulated-phone')
}
