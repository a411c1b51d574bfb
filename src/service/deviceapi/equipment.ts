import { BaseService, serviceDecorator } from '@/config/service'

/** Devices and their accessories. */
export default serviceDecorator(
  { namespace: 'equipment', prefix: 'devicemgtapi', url: 'bc-device/equipment' },
  class extends BaseService {
    listDevice = this.post('/equipmentAccount/listEquipments')
    selectAccessory = this.post('/accessoryAccount/selectAccessory')
  },
)
