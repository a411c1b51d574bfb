import { secrets } from '@/platform/storage'

const KEY = 'password'

/** The password that the login page remembers. */
export const passWord = {
  get: () => secrets.get(KEY),
  refresh: (value: string) => (value ? secrets.set(KEY, value) : secrets.remove(KEY)),
}
