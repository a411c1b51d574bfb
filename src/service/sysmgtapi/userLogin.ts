import { BaseService, serviceDecorator } from '@/request'

/** Where the user is signed in. */
export interface LoginDevice {
  deviceName?: string
  clientCode: string
  loginTime?: string
}

/** Under which the back end knows one face check. */
export interface FaceAuthTicket {
  certifyId: string
  verifyUnique: string
  sceneId: string
}

/** Face checks, SMS codes, scan login and password reset. */
export default serviceDecorator(
  { namespace: 'userLogin', prefix: 'sysmgtapi', url: 'bc-userauth/login' },
  class extends BaseService {
    faceAuthInit = this.post<{ tempToken: string }, FaceAuthTicket>('/faceAuthInit')
    getFaceAuthResult = this.get<
      FaceAuthTicket & { tempToken: string; channel: string; verifyMode: number }
    >('/getFaceAuthResult')
    sendVerifyCode = this.post<{ tempToken: string }>('/sendVerifyCode')
    confirmScanResult = this.post<{ qrCodeId: string; orgCode?: string }>('/confirmScanResult')
    getUserLoginDeviceList = this.get<
      object,
      { ownerLoginDevice?: LoginDevice; userLoginDeviceRDtoList?: LoginDevice[] } | undefined
    >('/getUserLoginDeviceList')
    /** Answers the temporary token for the face check. */
    usrResetPwdPre = this.postWithOptions<{ phone: string; idNo: string; appCode: string }, string>(
      '/usrResetPwdPre',
    )
    resetPwdByFaceInit = this.postWithOptions<{ tempToken: string }, FaceAuthTicket>(
      '/resetPwdByFaceInit',
    )
    resetPwdByFaceResult = this.postWithOptions('/resetPwdByFaceResult')
    resetPwdByFace = this.postWithOptions('/resetPwdByFace')
  },
)
