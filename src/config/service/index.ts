export { BaseService, type Endpoint } from './base-service'
export { serviceDecorator, type ServiceClass } from './service-decorator'
export { TokenService, type TokenAnswer } from './token-service'
