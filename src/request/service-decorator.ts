import type { BaseService } from './base-service'

interface ServiceModule<Namespace extends string> {
  /** The module's name in the `service` tree. */
  namespace: Namespace
  /** The gateway that leads to the module. */
  prefix: string
  /** The module's path behind its gateway. */
  url: string
}

export interface ServiceClass<Namespace = unknown> {
  new (): BaseService
  namespace: Namespace
}

/** Gives a service class its name and address. */
export function serviceDecorator<Namespace extends string, Class extends new () => BaseService>(
  { namespace, prefix, url }: ServiceModule<Namespace>,
  service: Class,
) {
  Object.assign(service.prototype, { prefix, url })
  return Object.assign(service, { namespace })
}
