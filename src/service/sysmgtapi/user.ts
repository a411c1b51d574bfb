import { BaseService, serviceDecorator } from '@/config/service'

/** The signed-in user's own account: menus, password, phone, organisations. */
export default serviceDecorator(
  { namespace: 'user', prefix: 'sysmgtapi', url: 'bc-userauth/user' },
  class extends BaseService {
    info = this.getBare('/getCurrentUserSimpleInfo')
    menu = this.getBare('/getUserMenuList?appCode=C05')
    commonMenu = this.getBare('/getUserCommonMenuList?appCode=C05')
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
