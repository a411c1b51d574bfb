type Listener = (data: never) => void

const listeners = new Map<string, Set<{ call: Listener }>>()

/** Tells everybody who listens to this name. One listener's error doesn't keep it from the others. */
export function emit(name: string, data?: unknown): void {
  for (const { call } of [...(listeners.get(name) ?? [])]) {
    try {
      call(data as never)
    } catch (error) {
      reportError(error)
    }
  }
}

/** Answers the function that ends this one listener. */
export function listen<T = unknown>(name: string, call: (data: T) => void): () => void {
  const entry = { call: call as Listener }
  const known = listeners.get(name) ?? new Set()
  listeners.set(name, known.add(entry))
  return () => void known.delete(entry)
}
