import { appConfig } from '@/config/app-config'
import { pick } from '@/utils/records'
import {
  httpRequest,
  type ApiResponse,
  type RequestDescription,
  type RequestOptions,
} from './request'

/**
 * One call of the back end: what it takes, what its answer's data is, and what the module's answers
 * carry beside code, msg and data.
 */
export type Endpoint<Query extends object = object, Data = unknown, Extra = unknown> = (
  ...data: object extends Query ? [data?: Query] : [data: Query]
) => Promise<ApiResponse<Data> & Extra>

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
  protected get<Query extends object = object, Data = unknown>(
    path: string,
  ): Endpoint<Query, Data, Extra> {
    return (data?: Query) => this.request({ url: path, data })
  }

  /** Takes no argument. */
  protected getBare<Data = unknown>(path: string) {
    return (): Promise<ApiResponse<Data> & Extra> => this.request({ url: path })
  }

  /** The argument is one plain value, which ends the path. */
  protected getByValue<Data = unknown>(path: string) {
    return (value: Value): Promise<ApiResponse<Data> & Extra> =>
      this.request({ url: `${path}${value}` })
  }

  /** Only these fields of the argument are sent, in the path. */
  protected getByFields<Query extends object, Data = unknown>(
    path: string,
    ...fields: (keyof Query & string)[]
  ) {
    return (data: Query): Promise<ApiResponse<Data> & Extra> =>
      this.request({ url: withFields(path, fields, data) })
  }

  /** The argument is the query, of which only these fields are sent. */
  protected getOnly<Query extends object, Data = unknown>(
    path: string,
    ...fields: (keyof Query & string)[]
  ) {
    return (query: Query): Promise<ApiResponse<Data> & Extra> =>
      this.request({ url: path, data: pick(query, ...fields) })
  }

  /** The argument is the JSON body. Some answers carry fields of their own beside data. */
  protected post<Query extends object = object, Data = unknown, Beside = unknown>(
    path: string,
  ): Endpoint<Query, Data, Extra & Beside> {
    return (data?: Query) => this.request({ url: path, method: 'POST', data })
  }

  /** As `post`; an empty argument sends no body at all. */
  protected postFilled<Query extends object = object, Data = unknown>(
    path: string,
  ): Endpoint<Query, Data, Extra> {
    return (data?: Query) => {
      const isEmpty = !Object.keys(data ?? {}).length
      return this.request({ url: path, method: 'POST', data: isEmpty ? undefined : data })
    }
  }

  /** As `post`; these fields of the argument stand in the path, too. */
  protected postByFields<Query extends object, Data = unknown>(
    path: string,
    ...fields: (keyof Query & string)[]
  ) {
    return (data: Query): Promise<ApiResponse<Data> & Extra> =>
      this.request({ url: withFields(path, fields, data), method: 'POST', data })
  }

  /** As `post`; the caller says how a failure is shown. */
  protected postWithOptions<Query extends object = object, Data = unknown>(path: string) {
    return (data?: Query, options?: RequestOptions): Promise<ApiResponse<Data> & Extra> =>
      this.request({ url: path, method: 'POST', data }, options)
  }

  protected postForm<Query extends object = object, Data = unknown>(
    path: string,
    contentType = FORM_TYPE,
  ): Endpoint<Query, Data, Extra> {
    const header = { 'Content-Type': contentType }
    return (data?: Query) => this.request({ url: path, method: 'POST', data, header })
  }
}

/** The back end takes these values as they are, not encoded. */
function withFields<Query extends object>(
  path: string,
  fields: (keyof Query & string)[],
  data: Query,
) {
  return `${path}?${fields.map((field) => `${field}=${data[field]}`).join('&')}`
}
