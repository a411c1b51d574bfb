import { BaseService, serviceDecorator } from '@/config/service'

/** Face checks, SMS codes, scan login and password reset. */
export default serviceDecorator(
  { namespace: 'userLogin', prefix: 'sysmgtapi', url: 'bc-userauth/login' },
  class extends BaseService {
    faceAuthInit = this.post('/faceAuthInit')
    getFaceAuthResult = this.get('/getFaceAuthResult')
    sendVerifyCode = this.post('/sendVerifyCode')
    confirmScanResult = this.post('/confirmScanResult')
    getUserLoginDeviceList = this.get('/getUserLoginDeviceList')
    usrResetPwdPre = this.postWithOptions('/usrResetPwdPre')
    resetPwdByFaceInit = this.postWithOptions('/resetPwdByFaceInit')
    resetPwdByFaceResult = this.postWithOptions('/resetPwdByFaceResult')
    resetPwdByFace = this.postWithOptions('/resetPwdByFace')
  },
)
