/*
 * Registers a module whose constructor throws beside one that works, and checks that the failure
 * is logged under its key while the working one still ends up in the result.
 */
import { expect, test, vi } from 'vitest'
import { BaseService, serviceDecorator } from './index'
import { registerServices } from './register-services'

// Stands in for the real module, whose imports reach for the router, the session and the platform.
vi.mock('./request', () => ({ httpRequest: vi.fn() }))

class Broken extends BaseService {
  constructor() {
    super()
    throw new Error('broken')
  }
}

test('a module that cannot be created is reported and takes no other with it', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue()
  const address = { prefix: 'gateway', url: 'module' }
  const services = registerServices({
    stock: serviceDecorator({ namespace: 'stock', ...address }, Broken),
    user: serviceDecorator({ namespace: 'user', ...address }, class extends BaseService {}),
  })
  expect(log.mock.calls[0]![0]).toBe('Service: stock 解析错误！')
  expect(Object.keys(services)).toEqual(['user'])
})
