import { BaseService, serviceDecorator } from '@/config/service'
import type { UserInfo } from '@/config/session'

export interface MenuEntry {
  id: number
  /** 0 for an entry at the top. */
  parentId: number
  /** 1 a group, 2 a page, 3 a permission. */
  type: number
  level: number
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
  id: number
  userId: string
  orgCode: string
  menuId: number
  showOrder: number
}

/** The signed-in user's own account: menus, password, phone, organisations. */
export default serviceDecorator(
  { namespace: 'user', prefix: 'sysmgtapi', url: 'bc-userauth/user' },
  class extends BaseService {
    info = this.getBare<UserInfo | undefined>('/getCurrentUserSimpleInfo')
    menu = this.getBare<MenuEntry[] | undefined>('/getUserMenuList?appCode=C05')
    commonMenu = this.getBare<CommonMenuEntry[] | undefined>('/getUserCommonMenuList?appCode=C05')
    delCommonMenu = this.post('/delCommonMenu')
    addCommonMenu = this.post('/addCommonMenu')
    editCommonMenu = this.post('/editCommonMenu')
    update = this.post('/updatePassword')
    institutionList = this.get('/getUserDetailInfoById')
    defaultOrg = this.post('/setUserDefaultOrg')
    sendCode = this.post('/sendModifyPhoneCode')
    modifyPhone = this.post('/modifyPhone')
    sendPassCode = this.post('/sendForgotPasswordMessage')
    verifyResetPasswordCode = this.post('/checkForgotPasswordByPhone')
    checkOriginalPwd = this.post('/checkOriginalPwd')
    forgotPasswordByPhone = this.post('/forgotPasswordByPhone')
  },
)
