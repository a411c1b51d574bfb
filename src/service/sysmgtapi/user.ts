import type { UserInfo } from '@/app/session'
import { BaseService, serviceDecorator } from '@/request'

type Id = number | string

export interface MenuEntry {
  id: Id
  /** 0 or absent for an entry at the top. */
  parentId?: Id
  /** 1 a group, 2 a page, 3 a permission. */
  type: number | string
  level: number | string
  name: string
  icon: string
  /** A page's path, or a permission's key. */
  router?: string
  showOrder: number
  showFlag?: number
  keepAliveFlag?: number
}

/** One of the user's favourites. */
export interface CommonMenuEntry {
  id: Id
  userId: string
  orgCode: string
  menuId: Id
  showOrder: number | string
}

interface OrganisationChoice {
  orgCode: string
  orgName: string
}

/** The signed-in user's own account: menus, password, phone, organisations. */
export default serviceDecorator(
  { namespace: 'user', prefix: 'sysmgtapi', url: 'bc-userauth/user' },
  class extends BaseService {
    info = this.getBare<UserInfo | undefined>('/getCurrentUserSimpleInfo')
    menu = this.getBare<MenuEntry[] | undefined>('/getUserMenuList?appCode=C05')
    commonMenu = this.getBare<CommonMenuEntry[] | undefined>('/getUserCommonMenuList?appCode=C05')
    delCommonMenu = this.post<{ delIdList: Id[] }>('/delCommonMenu')
    addCommonMenu = this.post<{ addMenuIdList: Id[] }, CommonMenuEntry[]>('/addCommonMenu')
    editCommonMenu = this.post<{
      editUserCommonMenuList: (Pick<CommonMenuEntry, 'id' | 'menuId' | 'showOrder'> & {
        /** The place before. */
        order?: number | string
      })[]
      delIdList: (Id | undefined)[]
    }>('/editCommonMenu')
    update = this.post<{ oldPassword: string; password: string; confirmPassword: string }>(
      '/updatePassword',
    )
    institutionList = this.get<{ userId: string }, { orgList?: OrganisationChoice[] } | undefined>(
      '/getUserDetailInfoById',
    )
    defaultOrg = this.post<{ userId: string; orgCode: string }>('/setUserDefaultOrg')
    sendCode = this.post<{ phone: string }>('/sendModifyPhoneCode')
    modifyPhone = this.post<{ phone: string; verifyCode: string }>('/modifyPhone')
    sendPassCode = this.post<{ phone: string }>('/sendForgotPasswordMessage')
    /** Answers the pass for the new password. */
    verifyResetPasswordCode = this.post<{ phone: string; verifyCode: string }, string>(
      '/checkForgotPasswordByPhone',
    )
    checkOriginalPwd = this.post<{ oldPassword: string }>('/checkOriginalPwd')
    forgotPasswordByPhone = this.post<{ tempPass: string }>('/forgotPasswordByPhone')
  },
)
