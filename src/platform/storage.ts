import { showToast } from './dialogs'
import { phone } from './phone'
import { inPhone } from './system'

/** Values kept between runs, read and written at once. A stored value that can't be read is absent. */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },

  /** Answers false when the phone has no room left; the user has been told then. */
  set(key: string, value: unknown): boolean {
    if (value === undefined) {
      storage.remove(key)
      return true
    }
    try {
      localStorage.setItem(key, JSON.stringify(value))
      return true
    } catch {
      showToast({ title: '手机存储空间不足，内容未能保存' })
      return false
    }
  },

  remove(key: string): void {
    localStorage.removeItem(key)
  },

  /** Removes every key but those to keep. */
  clear(keeps: (key: string) => boolean): void {
    for (const key of Object.keys(localStorage)) if (!keeps(key)) storage.remove(key)
  },

  /** Hears when another window of the app has changed a value. */
  onChangeElsewhere(key: string, changed: () => void): void {
    addEventListener('storage', (event) => {
      if (event.key === key || event.key === null) changed()
    })
  },

  /** Every stored key with its value. */
  info(): Record<string, unknown> {
    return Object.fromEntries(Object.keys(localStorage).map((key) => [key, storage.get(key)]))
  },
}

const memory = new Map<string, string>()

/** Texts that only the phone's own key store may hold. A browser forgets them on reload. */
export const secrets = {
  async get(key: string): Promise<string | undefined> {
    return inPhone ? ((await phone.getSecret({ key })).value ?? undefined) : memory.get(key)
  },

  async set(key: string, value: string): Promise<void> {
    if (inPhone) await phone.setSecret({ key, value })
    else memory.set(key, value)
  },

  async remove(key: string): Promise<void> {
    if (inPhone) await phone.removeSecret({ key })
    else memory.delete(key)
  },
}
