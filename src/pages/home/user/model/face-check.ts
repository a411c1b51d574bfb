import { getBdLbs } from '@/platform/bd-lbs'
import { isIOS } from '@/platform/device'
import { Failure } from '@/platform/errors'
import { hasPlugin, nativePlugin } from '@/platform/plugins'
import type { ApiResponse } from '@/request/request'
import type { FaceAuthTicket } from '@/service/sysmgtapi/userLogin'

interface FacePlugin {
  getMetaInfo(): Promise<object>
  verify(options: { certifyId: string }): Promise<{ code: number | string }>
}

const name = 'AP-FaceDetectModule'
const facePlugin = nativePlugin<FacePlugin>(name)
/** Browsers can't: their users prove by SMS who they are. */
export const canCheckFaces = () => hasPlugin(name)

const PASSED = 1000
const REFUSED = 2006
const interruptions: Record<number, string> = {
  1001: '系统错误',
  1003: '验证中断',
  2002: '网络错误',
  2003: '客户端设备时间错误',
}

/** What the face check's service wants to know of the phone and its place. */
async function describePhone() {
  const metaInfo = await facePlugin.getMetaInfo()
  const place = await getBdLbs().catch(() => '' as const)
  return {
    metaInfo: isIOS ? JSON.stringify(metaInfo) : metaInfo,
    returnUrl: null,
    verifyMode: 1,
    local: place ? place.adCode : undefined,
    gpsLocation: place ? place.province + place.city : null,
  }
}

interface FaceCheck {
  init: (phone: Awaited<ReturnType<typeof describePhone>>) => Promise<ApiResponse<FaceAuthTicket>>
  onPass: (ticket: FaceAuthTicket) => unknown
  onRefused: (ticket: FaceAuthTicket) => unknown
}

/** Compares the face before the phone with the one on record. Rejects when it came to no result. */
export async function runFaceCheck({ init, onPass, onRefused }: FaceCheck): Promise<void> {
  const unavailable = (error: unknown) =>
    Promise.reject(error instanceof Failure ? error : new Failure('打开人脸识别错误'))
  const phone = await describePhone().catch(unavailable)
  const { code, data: ticket } = await init(phone)
  if (code !== '0') throw new Failure('调用人脸认证失败')

  const { certifyId } = ticket
  const result = Number((await facePlugin.verify({ certifyId }).catch(unavailable)).code)
  if (result === PASSED) await onPass(ticket)
  else if (result === REFUSED) await onRefused(ticket)
  else throw new Failure(interruptions[result] ?? '人脸识别未完成，请重试')
}
