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

/** What the store back ends add to an answer. */
export interface StoreOutcome {
  isSuccess?: boolean
}

type Value = string | number

export const FORM_TYPE = 'application/x-www-form-urlencoded'

/** A module of the back end: every field of a derived class is one endpoint. */
export class BaseService<Extra = unknown> {
  declare protected readonly prefix: string
  declare protected readonly url: string

  /** Completes the address. Endpoints that fit no builder below call it themselves. */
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

  /** Takes no argument. */
  protected getBare(path: string) {
    return <T = unknown>(): Promise<ApiResponse<T> & Extra> => this.request({ url: path })
  }

  /** The argument is one plain value, which ends the path. */
  protected getByValue(path: string) {
    return <T = unknown>(value: Value): Promise<ApiResponse<T> & Extra> =>
      this.request({ url: `${path}${value}` })
  }

  /** Only these fields of the argument are sent, in the path. */
  protected getByFields<Field extends string>(path: string, ...fields: Field[]) {
    return <T = unknown>(data: Record<Field, Value>): Promise<ApiResponse<T> & Extra> =>
      this.request({ url: withFields(path, fields, data) })
  }

  /** The argument is the JSON body. */
  protected post(path: string): Endpoint<Extra> {
    return (data) => this.request({ url: path, method: 'POST', data })
  }

  /** As `post`; an empty argument sends no body at all. */
  protected postFilled(path: string): Endpoint<Extra> {
    return (data = {}) => {
      const isEmpty = !Object.keys(data).length
      return this.request({ url: path, method: 'POST', data: isEmpty ? undefined : data })
    }
  }

  /** As `post`; these fields of the argument stand in the path, too. */
  protected postByFields<Field extends string>(path: string, ...fields: Field[]) {
    return <T = unknown>(
      data: Record<Field, Value> & Record<string, unknown>,
    ): Promise<ApiResponse<T> & Extra> =>
      this.request({ url: withFields(path, fields, data), method: 'POST', data })
  }

  /** As `post`; the caller says how a failure is shown. */
  protected postWithOptions(path: string) {
    return <T = unknown>(
      data?: object,
      options?: RequestOptions,
    ): Promise<ApiResponse<T> & Extra> => this.request({ url: path, method: 'POST', data }, options)
  }

  protected postForm(path: string, contentType = FORM_TYPE): Endpoint<Extra> {
    const header = { 'Content-Type': contentType }
    return (data) => this.request({ url: path, method: 'POST', data, header })
  }
}

/** The back end takes these values as they are, not encoded. */
function withFields<Field extends string>(
  path: string,
  fields: Field[],
  data: Record<Field, Value>,
): string {
  return `${path}?${fields.map((field) => `${field}=${data[field]}`).join('&')}`
}
