import { serviceDecorator, TokenService } from '@/request'
import type { ApiResponse } from '@/request/request'

/** Signing out, changing the organisation, signing in through the companion app. */
export default serviceDecorator(
  { namespace: 'auth', prefix: 'sysmgtapi', url: 'bc-auth' },
  class extends TokenService {
    login = this.token({ 'Accept-Language': 'zh-CN,zh;q=0.9,en;q=0.8' })
    loginOut = () => this.request<ApiResponse>({ url: '/token/logout', method: 'DELETE' })
    ChangeOrg = this.token()
    pontis = this.token()
  },
)
