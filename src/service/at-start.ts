import { registerServices } from '@/request/register-services'
import OilHome from './bizanalysisapi/oilHome'
import dict from './dict'
import UploadFuelrunApi from './fuelrunapi/uploadFuelrunApi'
import eCode from './generalmgtapi/eCode'
import stationInfo from './msdatamgtapi/stationInfo'
import deliveryInfo from './shrinkmgtapi/deliveryInfo'
import auth from './sysmgtapi/login'
import message from './sysmgtapi/message'
import obsOPs from './sysmgtapi/obsOps'
import user from './sysmgtapi/user'

/**
 * What the workbench and the session's stores ask. They come with the first start, which doesn't wait
 * for the endpoints of all other subjects; pages take `service` from `@/service`.
 */
export const service = registerServices({
  OilHome,
  UploadFuelrunApi,
  auth,
  deliveryInfo,
  dict,
  eCode,
  message,
  obsOPs,
  stationInfo,
  user,
})
