import { storage } from './storage'

let offline = storage.get('network') === true

/** Whether the phone is offline, as far as the last known network type tells. */
export const network = {
  get: () => offline,
  set(networkType: string) {
    offline = networkType === 'none'
    storage.set('network', offline)
  },
}
