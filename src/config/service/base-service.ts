import { appConfig } from '@/config/app-config'
import {
  httpRequest,
  type ApiResponse,
  type RequestDescription,
  type RequestOptions,
} from '@/config/request'

/**
 * One call of the back end. The caller may name the type of the answer's data: `page<Row[]>(…)`.
 * `Extra` is what a module's answers carry beside code, msg and data.
 */
export type Endpoint<Extra = unknown> = <T = unknown>(
  data?: object,
) => Promise<ApiResponse<T> & Extra>

const FORM = 'application/x-www-form-urlencoded'

/** A module of the back end: every field of a derived class is one endpoint. */
export class BaseService<Extra = unknown> {
  declare protected readonly prefix: string
  declare protected readonly url: string

  /** Completes the address. Endpoints that no builder below fits call it themselves. */
  protected request<Answer>(
    description: RequestDescription,
    options?: RequestOptions,
  ): Promise<Answer> {
    const url = `${appConfig.host}/${this.prefix}/${this.url}${description.url}`
    return httpRequest<Answer>({ ...description, url }, options)
  }

  /** The argument is the query. */
  protected get(path: string): Endpoint<Extra> {
    return (data) => this.request({ url: path, data })
  }

  /** Nothing is sent beside the path. */
  protected getBare(path: string) {
    return <T = unknown>(): Promise<ApiResponse<T> & Extra> => this.request({ url: path })
  }

  /** The argument is one plain value, which ends the path. */
  protected getBy(path: string) {
    return <T = unknown>(value: string | number): Promise<ApiResponse<T> & Extra> =>
      this.request({ url: `${path}${value}` })
  }

  /** The argument is the JSON body. */
  protected post(path: string): Endpoint<Extra> {
    return (data) => this.request({ url: path, method: 'POST', data })
  }

  /** As `post`, and the caller decides how a failure is shown. */
  protected postWithOptions(path: string) {
    return <T = unknown>(
      data?: object,
      options?: RequestOptions,
    ): Promise<ApiResponse<T> & Extra> =>
      this.request({ url: path, method: 'POST', data }, options)
  }

  /** As `post`, but an empty argument sends no body at all. */
  protected postFilled(path: string): Endpoint<Extra> {
    return (data = {}) =>
      this.request({
        url: path,
        method: 'POST',
        data: Object.keys(data).length ? data : undefined,
      })
  }

  protected postForm(path: string, contentType = FORM): Endpoint<Extra> {
    return (data) =>
      this.request({ url: path, method: 'POST', data, header: { 'Content-Type': contentType } })
  }
}
