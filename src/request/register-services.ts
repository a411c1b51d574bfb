import type { BaseService, ServiceClass } from './index'

/**
 * Creates one instance of each module, by namespace. Of two modules with the same namespace the
 * one whose source path sorts later answers.
 */
export function registerServices(modules: Record<string, ServiceClass>) {
  const services: Record<string, BaseService> = {}
  for (const path of Object.keys(modules).sort()) {
    const Service = modules[path]!
    try {
      services[Service.namespace] = new Service()
    } catch (error) {
      console.error(`Service: ${path} 解析错误！`, error)
    }
  }
  return services
}
