/*
 * Looks up people by staff number and turns their posts into the organisation lists that the calls
 * expect. A new avatar and the payment account are written straight onto the person's record, so
 * later calls see them. The payment calls work on whoever is signed in and take no number.
 */
import { ok, under, type Handlers } from './answers'
import type { Chain } from './data/chain'

/** Employee records, e-codes and payment accounts. */
export function employees({ person, organisation }: Chain): Handlers {
  return under('/generalmgtapi/bc-employee/employee', {
    'GET /getDetailById': ({ query }) => {
      // The query calls it employeeId, but it is matched against the staff number. An unknown one
      // is answered with null.
      const who = person({ staffENo: query.employeeId })
      if (!who) return ok(null)
      return ok({
        id: who.userId,
        staffENo: who.staffENo,
        staffName: who.realname,
        phone: who.phone,
        email: who.email,
        avatar: who.avatar,
        orgList: who.posts.map(({ orgCode, position }) => ({
          orgCode,
          orgName: organisation(orgCode)!.name,
          positionList: [{ positionName: position }],
        })),
      })
    },
    'POST /edit': ({ body }) => {
      person({ staffENo: body.staffENo })!.avatar = body.avatar
      return ok()
    },
    'GET /getMyQRCodeContent': ({ query }) => ok(`QE:${query.staffENo}:${Date.now().toString(36)}`),
    'GET /getDetailByNo': ({ query }) => {
      const who = person({ staffENo: query.staffENo })
      // An unknown number still gets an object, only without a list.
      return ok({
        orgList: who?.posts.map(({ orgCode }) => ({ orgCode, staffShortNo: who.staffShortNo })),
      })
    },
    'POST /getEmpEmpAlipayRelById': ({ user }) => ok(user.payment),
    'POST /bindAlipay': ({ user }) => {
      // Replaces the whole account. The nickname shows just the first character of the name,
      // followed by two asterisks.
      user.payment = { openId: `0${user.userId}7715`, nickName: `${user.realname[0]}**` }
      return ok()
    },
    'POST /unBindAlipay': ({ user }) => {
      user.payment = {}
      return ok()
    },
    'POST /updateAlipayId': ({ user, body }) => {
      // Adds to the bound account and leaves openId and nickName as they are; unbinding drops all
      // three.
      user.payment.alipayId = body.alipayId
      return ok()
    },
  })
}
