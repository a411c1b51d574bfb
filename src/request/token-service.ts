/*
 * Posts the proofs a caller passes to the token endpoint, identified by the app's client
 * credential.
 */
import { settings } from '@/config/settings'
import type { RequestDescription } from './request'
import { BaseService, FORM_TYPE } from './base-service'

export interface TokenAnswer {
  access_token?: string
  org_code?: string
}

/** A module that exchanges proofs of identity for an access token. */
export class TokenService extends BaseService {
  /**
   * Returns the sending function, so a subclass can fix its headers beforehand; they are spread
   * last and replace defaults of the same name.
   */
  protected token(header?: RequestDescription['header']) {
    return (data: object) =>
      this.request<TokenAnswer>({
        url: '/oauth/token',
        method: 'POST',
        data,
        header: {
          Authorization: `Basic ${settings.clientCredential}`,
          'Content-Type': FORM_TYPE,
          ...header,
        },
      })
  }
}
