import { secrets } from '@/platform/storage'

const KEY = 'password'

/** The password that the login page remembers. Nobody depends on it: the phone may refuse to keep it. */
export const passWord = {
  get: () => secrets.get(KEY),
  refresh: (value: string) =>
    (value ? secrets.set(KEY, value) : secrets.remove(KEY)).catch((error) =>
      console.warn('The password was not remembered or forgotten', error),
    ),
}
