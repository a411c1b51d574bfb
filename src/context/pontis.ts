import { settings } from '@/config/settings'
import { hasApp, openUrl } from '@/platform/device'
import { showToast } from '@/platform/dialogs'
import { nativePlugin } from '@/platform/plugins'

export interface PontisAnswer {
  code: number
  message: string
  result?: { ssoList: { token: string }[] }
}

interface PontisPlugin {
  login(options: { appCode: string; appPlatform: string }): Promise<PontisAnswer>
}

const { companion } = settings

/** Single sign-on through the companion app. */
export const Pontis = {
  hasApp: () => hasApp(companion),
  downloadApp: () => openUrl(companion.downloadPage),

  /** Tells the user what went wrong, and rejects then with false. */
  async appLogin(): Promise<PontisAnswer> {
    const plugin = nativePlugin<PontisPlugin>('vardo-pontis')
    const answer = await plugin
      .login({ appCode: companion.appCode, appPlatform: '2' })
      .catch(({ message }: Error) => ({ code: -1, message }))
    if (answer.code === 0) return answer
    showToast({ title: answer.message, duration: 3000 })
    throw false
  },
}
