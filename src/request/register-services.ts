import type { ServiceClass } from './index'

/** Creates one instance of each module. One that can't be created takes no other with it. */
export function registerServices<Modules extends Record<string, ServiceClass>>(
  modules: Modules & { [Name in keyof Modules]: ServiceClass<Name> },
) {
  const services: Record<string, unknown> = {}
  for (const [name, Service] of Object.entries<ServiceClass>(modules)) {
    try {
      services[name] = new Service()
    } catch (error) {
      console.error(`Service: ${name} 解析错误！`, error)
    }
  }
  return services as { [Name in keyof Modules]: InstanceType<Modules[Name]> }
}
