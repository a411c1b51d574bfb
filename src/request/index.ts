export {
  BaseService,
  type Endpoint,
  type StoreOutcome,
  type SupervisionOutcome,
} from './base-service'
export { serviceDecorator, type ServiceClass } from './service-decorator'
export { TokenService, type TokenAnswer } from './token-service'
export type * from './bills'
export type * from './lists'
