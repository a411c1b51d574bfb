import { Capacitor, registerPlugin } from '@capacitor/core'
import { inPhone, loadSimulatedPhone } from './system'

/**
 * A native plugin by its name. Every method answers a promise; a plugin that this phone lacks
 * rejects. In a browser the simulated phone answers in its place.
 */
export function nativePlugin<T extends object>(name: string): T {
  const isInstalled = inPhone && Capacitor.isPluginAvailable(name)
  return isInstalled ? registerPlugin<T>(name) : simulatedPlugin<T>(name)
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
