import { Capacitor, registerPlugin } from '@capacitor/core'
import { loadSimulatedPhone, playsPhone } from './system'

export const hasPlugin = (name: string) => playsPhone || isInstalled(name)

const isInstalled = (name: string) => __PHONE__ && Capacitor.isPluginAvailable(name)

/**
 * A native plugin by its name. Every method answers a promise; a plugin that this phone lacks
 * rejects. Beside the sample back end the simulated phone answers in its place.
 */
export function nativePlugin<T extends object>(name: string): T {
  return __PHONE__ && isInstalled(name) ? registerPlugin<T>(name) : simulatedPlugin<T>(name)
}

function simulatedPlugin<T extends object>(name: string): T {
  return new Proxy({} as T, {
    get(_, method) {
      if (typeof method !== 'string' || method === 'then') return undefined
      return async (options?: object, callback?: (event: object) => void) => {
        const { callPlugin } = await loadSimulatedPhone()
        return callPlugin(name, method, options, callback)
      }
    },
  })
}
