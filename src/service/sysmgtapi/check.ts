import { serviceDecorator, TokenService } from '@/request'

/** Password check and the two second steps of a sign-in: face and SMS code. */
export default serviceDecorator(
  { namespace: 'check', prefix: 'sysmgtapi', url: 'bc-auth' },
  class extends TokenService {
    advanceLogin = this.post<{ username: string; password: string }, { extToken: string }>(
      '/pre/check',
    )
    mobileCode = this.token()
    face = this.token()
    scanCode = this.token()
  },
)
