import { router } from '@/app/router'
import { inSession } from '@/app/session'
import { ifAny, usePageView } from '@/context'
import { appPermission } from '@/platform/app-permission'
import { getAppVersion } from '@/platform/app-version'
import { systemInfo } from '@/platform/device'
import { TooLate } from '@/platform/errors'
import { usePageTimer } from '@/platform/pages'
import type { TokenAnswer } from '@/request'
import { RequestError } from '@/request/errors'
import { useStore } from '@/store'
import { useSubmit } from '@/ui/patterns/submit'

/** The password step lies too far back: the sign-in has to begin again. */
const STEP_EXPIRED = 'B_B15_505777'

/** What the grants of both second steps tell about the sign-in and the phone. */
export const signInFields = () => ({
  extToken: useStore().user.getExtToken(),
  orgCode: '',
  deviceName: systemInfo.model,
  deviceCode: appPermission.getDeviceInfo(),
  appVersion: getAppVersion(),
})

/** Fetches all that belongs to a session, in this order; answers whether there is one now. */
export async function completeSignIn({ access_token }: TokenAnswer): Promise<boolean> {
  if (!access_token) return false
  const { user, menu, position, station } = useStore()
  user.start(access_token)
  if (!(await user.get())) return false
  await ifAny(menu.get())
  await ifAny(position.getPosition())
  await ifAny(station.getStation())
  return true
}

export const openWorkbench = () => router.push('/pages/home/index/home')

/** The token endpoint puts the code of an expired step in front of its message. */
function grantFailure({ msg }: RequestError): RequestError {
  if (!msg.includes(STEP_EXPIRED)) return new RequestError(msg)
  return new RequestError(msg.slice(STEP_EXPIRED.length + 1), STEP_EXPIRED)
}

export const isExpired = (error: unknown) =>
  error instanceof RequestError && error.code === STEP_EXPIRED

/** Answers how to begin again at an earlier page, once the user has read why. */
export function useRestart(begin: () => void) {
  const later = usePageTimer()
  return () => void later(begin, 1500)
}

/** What the second steps of a sign-in do alike. */
export function useSecondStep(restart: () => void) {
  const view = usePageView()
  const { busy, submit } = useSubmit()

  return {
    busy,

    /** Runs the step, one at a time, and tells what went wrong. */
    attempt: (step: () => Promise<unknown>) =>
      submit({
        send: step,
        failed(error) {
          if (isExpired(error)) restart()
          return false
        },
      }),

    /** Exchanges the proof for a session, and opens the workbench a moment later. */
    async enter(grant: Promise<TokenAnswer>) {
      const entered = await grant
        .then(completeSignIn)
        .catch((error) => Promise.reject(error instanceof TooLate ? error : grantFailure(error)))
        .finally(view.hideLoading)
      if (!entered) return
      view.showToast('认证成功')
      // Also for those who have gone back meanwhile: they are signed in now.
      await inSession(() => new Promise((resolve) => setTimeout(resolve, 1500)))
      openWorkbench()
    },
  }
}
