/*
 * Reads two paged lists: the devices of the ledger, and the accessories of one device.
 * `equipmentCode` links them, since the code from a device row is the filter of the accessory
 * list. Both answers may come without `rows`.
 */
import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** A device of the ledger. */
export interface Device {
  /**
   * The one field a row has to have; the others may be absent, as null fields are removed from
   * answers.
   */
  equipmentCode: string
  equipmentName?: string
  equipmentType?: string
  equipmentTypeName?: string
  /** What occupies it; "0" for nothing. */
  businessStatus?: string | number
  assetType?: string
  assetCode?: string
  assetName?: string
  deviceClass?: string
  deptName?: string
  selfNumber?: string
  specification?: string
  manufacturer?: string
  plateNumber?: string
  machineTankNumber?: string
  tankCapacity?: string
  gunNumber?: string | number
  location?: string
  keeper?: string
  originalValue?: string | number
  nowValue?: string | number
  addDepreciate?: string | number
  remark?: string
}

interface DeviceQuery {
  deptCode?: string
  /**
   * Required, and only "0" passes the type check, so a query can't leave this filter out.
   */
  delFlag: '0'
  barCode?: string
  equipmentName?: string
  equipmentCode?: string
  assetName?: string
  assetCode?: string
}

/** What belongs to a device. */
export interface Accessory {
  accessoryCode: string
  accessoryName?: string
  /** Of the main device. */
  equipmentCode?: string
  selfNumber?: string
  model?: string
  plateNumber?: string
  locationName?: string
  account?: string | number
  deptName?: string
  manufacturer?: string
  unitCode?: string
  manufactureDate?: string
  keeper?: string
  createBy?: string
  createTime?: string
  changeBy?: string
  changeTime?: string
}

export default serviceDecorator(
  { namespace: 'equipment', prefix: 'devicemgtapi', url: 'bc-device/equipment' },
  class extends BaseService {
    listDevice = this.post<CurrentPage<DeviceQuery>, Rows<Device>>(
      '/equipmentAccount/listEquipments',
    )
    /**
     * Unlike the device query, this filter can't go without a device code.
     */
    selectAccessory = this.post<CurrentPage<{ equipmentCode: string }>, Rows<Accessory>>(
      '/accessoryAccount/selectAccessory',
    )
  },
)
