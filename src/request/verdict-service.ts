import { BaseService } from './base-service'
import { Refusal } from './errors'
import type { RequestDescription, RequestOptions } from './request'

interface Verdict {
  msg?: string
  message?: string
  success?: boolean
  isSuccess?: boolean
}

/**
 * A module whose answers may say beside their data whether it did what was asked. If not, the request
 * fails with its own words; else `msg` holds what it said, whatever its name.
 */
export class VerdictService extends BaseService {
  protected override async request<Answer>(
    description: RequestDescription,
    options?: RequestOptions,
  ): Promise<Answer> {
    const answer = await super.request<Answer & Verdict>(description, options)
    const { success, isSuccess } = answer
    const msg = answer.message || answer.msg || ''
    if (!(success ?? isSuccess ?? true))
      throw Object.assign(new Refusal(msg), { url: description.url })
    return { ...answer, msg }
  }
}
