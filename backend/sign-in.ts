/*
 * Handles signing in and resetting a password. A first check of password, phone or identity number
 * yields a temporary token, held in a map shared by all handlers here. The token endpoint then
 * trades it for an access token through the grant that the call names, while the reset calls use
 * it to find whose password to change. Changing organisation starts from an existing session
 * instead.
 */
import { randomUUID } from 'node:crypto'
import { fail, ok, under, type Call, type Handlers } from './answers'
import type { Chain, Person } from './data/chain'
import { sampleCode, samplePassword } from './data/people'

/**
 * These refusals are built once and shared by all calls, so they must not be changed by whoever
 * receives them.
 */
const expired = fail('B_B15_505777', '登录已超时，请重新登录')
/** The token endpoint tells the code in its message, too. */
const grantExpired = fail('B_B15_505777', 'B_B15_505777:登录已超时，请重新登录')
const wrongCode = fail('B_B15_505102', '验证码错误，请重新输入')
const nobody = fail('B_B15_505103', '没有找到对应的账号，请检查后重新输入')

/** What needs no session: the roads to a token, and those to a new password. */
export function signIn({ people, person, organisation, sessions }: Chain): Handlers {
  /** Who a temporary token stands for. */
  const passes = new Map<string, Person>()
  // Maps a fresh random token to the person object itself, so a password set through it changes
  // the chain's own record.
  const pass = (who: Person) => {
    const token = randomUUID()
    passes.set(token, who)
    return token
  }

  const token = (who: Person, orgCode: string, deviceName = '') => ({
    access_token: sessions.start({ staffENo: who.staffENo, orgCode, deviceName }),
    org_code: orgCode,
  })

  // Keyed by the grant_type of the call. Each grant returns either a bare token object or a
  // refusal.
  const grants: Record<string, (call: Call) => unknown> = {
    face: ({ body }) => {
      const who = passes.get(body.extToken)
      return who && body.certifyId ? token(who, who.orgCode, body.deviceName) : grantExpired
    },
    mobile_code: ({ body }) => {
      const who = passes.get(body.extToken)
      // The pass is checked before the code, so an expired one is reported even if the code is
      // wrong too.
      if (!who) return grantExpired
      return body.verificationCode === sampleCode
        ? token(who, who.orgCode, body.deviceName)
        : wrongCode
    },
    pontis: ({ body }) =>
      body.accessToken ? token(people.manager, people.manager.orgCode) : grantExpired,
    change_org: ({ body }) => {
      const session = sessions.find(body.access_token)
      // An ended session leaves no person, and so gets the same refusal as somebody without a post
      // in the wanted organisation.
      const who = session && person({ staffENo: session.staffENo })
      const allowed = who?.posts.some(({ orgCode }) => orgCode === body.changeOrgCode)
      if (!who || !allowed) return fail('B_B15_505444', '当前账号没有该机构的登录权限')
      return token(who, organisation(body.changeOrgCode)!.code, body.deviceName)
    },
  }

  // Shared by sign-in and password reset; both need a temporary token from an earlier step.
  const startFaceCheck = ({ body }: Call) =>
    passes.has(body.tempToken)
      ? ok({ certifyId: randomUUID(), verifyUnique: randomUUID(), sceneId: '1000002931' })
      : expired

  return {
    ...under('/sysmgtapi/bc-auth', {
      'POST /pre/check': ({ body: { username, password } }) => {
        // The user name may be a phone number or a staff number; the phone is tried first.
        const who = person({ phone: username }) ?? person({ staffENo: username })
        return who?.password === password
          ? ok({ extToken: pass(who!) })
          : fail('B_B15_505101', '账号或密码错误，请重新输入')
      },
      'POST /oauth/token': (call) => {
        const grant = grants[call.body?.grant_type]
        if (!call.headers.authorization?.startsWith('Basic') || !grant)
          return fail('B_B15_505001', '客户端认证失败')
        // The grant's result goes out as it is, without ok around it.
        return grant(call)
      },
    }),
    ...under('/sysmgtapi/bc-userauth/login', {
      'POST /faceAuthInit': startFaceCheck,
      'GET /getFaceAuthResult': () => ok(null, '人脸与登记信息不一致，请重新识别或改用短信认证'),
      'POST /sendVerifyCode': ({ body }) =>
        passes.has(body.tempToken) ? ok(null, '验证码已发送') : expired,
      'POST /usrResetPwdPre': ({ body: { phone, idNo } }) => {
        const who = person({ phone, idNo })
        return who ? ok(pass(who)) : nobody
      },
      'POST /resetPwdByFaceInit': startFaceCheck,
      'POST /resetPwdByFaceResult': ({ body }) => (passes.has(body.tempToken) ? ok() : expired),
      'POST /resetPwdByFace': ({ body }) => {
        const who = passes.get(body.tempToken)
        if (!who) return expired
        who.password = body.password
        // No token is passed to be kept, so all sessions this person has started so far end, and
        // the new password is needed to get back in.
        sessions.endOthers(who.staffENo)
        return ok()
      },
    }),
    ...under('/sysmgtapi/bc-userauth/user', {
      'POST /sendForgotPasswordMessage': ({ body: { phone } }) =>
        person({ phone }) ? ok(null, '验证码已发送') : nobody,
      'POST /checkForgotPasswordByPhone': ({ body: { phone, verifyCode } }) => {
        const who = person({ phone })
        // An unknown phone and a wrong code get the same answer.
        return who && verifyCode === sampleCode ? ok(pass(who)) : wrongCode
      },
      'POST /forgotPasswordByPhone': ({ body }) => {
        const who = passes.get(body.tempPass)
        if (!who) return expired
        // This road sets the sample password; the person doesn't choose one in the call.
        who.password = samplePassword
        sessions.endOthers(who.staffENo)
        return ok()
      },
    }),
  }
}
