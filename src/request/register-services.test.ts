import { afterEach, expect, test, vi } from 'vitest'
import { BaseService, serviceDecorator } from './index'
import { registerServices } from './register-services'

vi.mock('./request', () => ({ httpRequest: vi.fn() }))

const module = (namespace: string, Service = class extends BaseService {}) =>
  serviceDecorator({ namespace, prefix: 'gateway', url: 'module' }, Service)

class Broken extends BaseService {
  constructor() {
    super()
    throw new Error('broken')
  }
}

afterEach(() => vi.restoreAllMocks())

test('of two modules with one namespace the later path answers', () => {
  const early = module('stock')
  const late = module('stock')
  const services = registerServices({ './b/stock.ts': late, './B/stock.ts': early })
  expect(services.stock).toBeInstanceOf(late)
})

test('a module that cannot be created is reported and leaves its name to the other', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue()
  const sound = module('stock')
  const services = registerServices({
    './a/stock.ts': sound,
    './b/stock.ts': module('stock', Broken),
    './c/user.ts': module('user'),
  })
  expect(log.mock.calls[0]![0]).toBe('Service: ./b/stock.ts 解析错误！')
  expect(services.stock).toBeInstanceOf(sound)
  expect(services).toHaveProperty('user')
})
