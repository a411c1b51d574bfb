import { Capacitor } from '@capacitor/core'

declare const __PHONE__: boolean

/** True in a build for the phone, false in a browser, where the phone's plugins are left out. */
export const inPhone = __PHONE__

/** A desktop browser plays an Android phone. */
export const isIOS = inPhone
  ? Capacitor.getPlatform() === 'ios'
  : /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent)
export const isAndroid = !isIOS
