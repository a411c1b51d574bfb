export type NetworkType = 'none' | 'wifi' | 'cellular' | 'unknown'

interface Connection extends EventTarget {
  type?: string
}

const connection = (globalThis.navigator as { connection?: Connection } | undefined)?.connection

export function networkType(): NetworkType {
  if (!navigator.onLine) return 'none'
  const type = connection?.type
  return type === 'wifi' || type === 'cellular' ? type : 'unknown'
}

/** Answers the function that ends the listening. */
export function onNetworkChange(changed: (type: NetworkType) => void): () => void {
  const end = new AbortController()
  const tell = () => changed(networkType())
  window.addEventListener('online', tell, end)
  window.addEventListener('offline', tell, end)
  connection?.addEventListener('change', tell, end)
  return () => end.abort()
}
