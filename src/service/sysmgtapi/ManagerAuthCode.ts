import { BaseService, serviceDecorator } from '@/request'

export interface ManagerAuthCodeAnswer {
  authCode: string
  authCodeStateDesc: string
  createTime: string
  expireTime: string
}

/** Authorisation codes of station managers. */
export default serviceDecorator(
  { namespace: 'authCode', prefix: 'sysmgtapi', url: 'bc-userauth/login' },
  class extends BaseService {
    ManagerAuthCode = this.post<{ staffENo?: string; orgCode: string }, ManagerAuthCodeAnswer>(
      '/generateGasManagerAuthCode',
    )
  },
)
