/*
 * Answers the calls by which users see and change what is their own. The handlers rely on `answer`
 * in backend.ts having put the session's user and organisation on the call, and they write changes
 * straight to that user. Favourite menus are the exception: they live in a map here, filled with
 * the role's defaults at the first look, and the helpers for adding and dropping work on that map.
 * A terminal confirmed by a scan stays in the user's device list until the password is changed.
 */
import { daysAgo, fail, ok, under, type Call, type Handlers } from './answers'
import type { Chain } from './data/chain'
import { favouritesOf, menuOf } from './data/menus'
import { sampleCode } from './data/people'

interface Favourite {
  id: number
  userId: string
  orgCode: string
  menuId: number
  showOrder: number
}

/**
 * Keyed by the first three characters of a scanned QR code id, as `confirmScanResult` cuts them.
 */
const terminalNames: Record<string, string> = {
  C01: '前庭收银终端',
  C02: '室外手持终端',
  C03: '智慧零售终端',
  C07: '管理门户',
  C39: '智能加油机',
}

/** The signed-in user's own record, menus, favourites, password, phone and devices. */
export function account({ sessions, organisation }: Chain): Handlers {
  /** By user and organisation. */
  const favourites = new Map<string, Favourite[]>()
  // Counts for all users together, so no two favourites share an id; the first one handed out is
  // 70001.
  let lastFavourite = 70000

  // Throws if the user has no post in the call's organisation, so a session must be for one of the
  // user's posts.
  const role = ({ user, org }: Call) => user.posts.find(({ orgCode }) => orgCode === org.code)!.role
  const place = ({ user, org }: Call) => `${user.userId}@${org.code}`

  // With 4 favourites present, two new ones get showOrder 5 and 6. This creates the map entry if
  // there is none, so `ownFavourites` has to run first wherever the defaults are to be kept.
  function addFavourites(call: Call, menuIds: number[]) {
    const own = favourites.get(place(call)) ?? []
    const added = menuIds.map((menuId, index) => ({
      id: ++lastFavourite,
      userId: call.user.userId,
      orgCode: call.org.code,
      menuId,
      showOrder: own.length + index + 1,
    }))
    favourites.set(place(call), [...own, ...added])
    return added
  }
  // An emptied list still has its entry in the map, so the defaults don't come back after the last
  // favourite is dropped.
  function ownFavourites(call: Call) {
    if (!favourites.has(place(call))) addFavourites(call, favouritesOf(role(call)))
    return favourites.get(place(call))!
  }
  // Ids are compared strictly, so `ids` must hold numbers.
  const dropFavourites = (call: Call, ids: number[]) =>
    favourites.set(
      place(call),
      ownFavourites(call).filter(({ id }) => !ids.includes(id)),
    )

  return {
    'DELETE /sysmgtapi/bc-auth/token/logout': ({ token }) => {
      sessions.end(token)
      return ok()
    },
    ...under('/sysmgtapi/bc-userauth/user', {
      'GET /getCurrentUserSimpleInfo': ({ user, org }) =>
        ok({
          userId: user.userId,
          staffENo: user.staffENo,
          realname: user.realname,
          phone: user.phone,
          email: user.email,
          avatar: user.avatar,
          status: user.status,
          disableFlag: user.disableFlag,
          orgId: org.id,
          orgCode: org.code,
          orgName: org.name,
          orgType: org.orgType,
          firstOrgLevelCode: org.code,
          getDate: daysAgo(0).slice(0, 10),
        }),
      'GET /getUserMenuList': (call) => ok(menuOf(role(call))),
      'GET /getUserCommonMenuList': (call) => ok(ownFavourites(call)),
      'POST /addCommonMenu': (call) => {
        // Called only to have the defaults in place; without it a first addition would stand alone
        // and the defaults would never be filled in.
        ownFavourites(call)
        return ok(addFavourites(call, call.body.addMenuIdList.map(Number)))
      },
      'POST /delCommonMenu': (call) => {
        dropFavourites(call, call.body.delIdList)
        return ok()
      },
      'POST /editCommonMenu': (call) => {
        const { editUserCommonMenuList: moved, delIdList } = call.body
        dropFavourites(call, delIdList)
        // Runs after the dropping, so only favourites that remain are renumbered; those not in
        // `moved` keep their showOrder.
        for (const favourite of ownFavourites(call))
          favourite.showOrder =
            moved.find(({ id }: Favourite) => id === favourite.id)?.showOrder ?? favourite.showOrder
        return ok()
      },
      'GET /getUserDetailInfoById': ({ user }) =>
        ok({
          userId: user.userId,
          realname: user.realname,
          orgList: user.posts.map(({ orgCode }) => ({
            orgCode,
            orgName: organisation(orgCode)!.name,
          })),
        }),
      'POST /setUserDefaultOrg': ({ user, body }) => {
        // The current session stays where it is, because `answer` takes the call's organisation
        // from the session and not from this field.
        user.orgCode = body.orgCode
        return ok()
      },
      'POST /checkOriginalPwd': ({ user, body }) =>
        body.oldPassword === user.password ? ok() : fail('B_B15_505201', '原密码错误，请重新输入'),
      'POST /updatePassword': ({ user, body, token }) => {
        // Checked before anything changes, so a refusal leaves password, terminals and sessions as
        // they were.
        if (body.oldPassword !== user.password) return fail('B_B15_505201', '原密码错误')
        user.password = body.password
        user.terminals = []
        sessions.endOthers(user.staffENo, token)
        return ok()
      },
      'POST /sendModifyPhoneCode': () => ok(null, '验证码已发送'),
      'POST /modifyPhone': ({ user, body }) => {
        if (body.verifyCode !== sampleCode) return fail('B_B15_505102', '验证码错误，请重新输入')
        user.phone = body.phone
        return ok()
      },
    }),
    ...under('/sysmgtapi/bc-userauth/login', {
      'GET /getUserLoginDeviceList': ({ user, token }) => {
        const { deviceName, since } = sessions.find(token)!
        // The `sv` locale gives the same "YYYY-MM-DD HH:mm:ss" form that `daysAgo` gives the
        // scanned terminals.
        const loginTime = new Date(since).toLocaleString('sv')
        return ok({
          ownerLoginDevice: { deviceName, clientCode: 'C05', loginTime },
          userLoginDeviceRDtoList: user.terminals,
        })
      },
      'POST /confirmScanResult': ({ user, body: { qrCodeId, orgCode } }) => {
        if (orgCode && !user.posts.some((post) => post.orgCode === orgCode))
          return fail('B_B15_505444', '当前账号没有该机构的登录权限')
        // An id starting with "C39" yields '智能加油机'; a code missing from `terminalNames` is still
        // recorded, with an empty name.
        const clientCode = qrCodeId.slice(0, 3)
        const deviceName = terminalNames[clientCode] ?? ''
        user.terminals.push({ deviceName, clientCode, loginTime: daysAgo(0) })
        return ok()
      },
    }),
  }
}
