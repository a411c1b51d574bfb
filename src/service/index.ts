import { registerServices } from '@/request/register-services'
import * as modules from './modules'

/** Every endpoint of the back end: `service.repair.listOrders(query)`. */
export const service = registerServices(modules)
