import { manifest } from '@/config/manifest'
import { lockOrientation, prepareDevice, setNativeStyle } from '@/platform/device'
import { watchForeground } from '@/platform/foreground'
import { networkType, onNetworkChange } from '@/platform/network'
import { startAnew } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { initPush } from './app/push'
import { network } from './platform/network-flag'
import { session } from './app/session'
import { startDebugLog } from './app/debug-log'

/** Once per start, before the first page loads. */
export async function launch() {
  await prepareDevice(manifest)
  void lockOrientation('portrait-primary')
  void setNativeStyle('light')
  initPush()
  startDebugLog()
  followOtherWindows()
  followNetwork()
}

/** The offline flag follows the network while the app is in the foreground. */
function followNetwork() {
  let stop = () => {}
  watchForeground({
    show() {
      network.set(networkType())
      stop()
      stop = onNetworkChange(network.set)
    },
    hide: () => stop(),
  })
}

/** Whoever signs in or out in one window does so in all: no window shows two users. */
function followOtherWindows() {
  storage.onChangeElsewhere('token', () => {
    if ((storage.get('token') ?? '') !== session.token) startAnew()
  })
}
