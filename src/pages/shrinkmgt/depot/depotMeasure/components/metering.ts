/** A notice of fuel that comes to a depot, or one metering of it. Quantities are tonnes. */
export interface StorageMeasurementRow {
  id?: number | string
  inNoticeNumber: string
  transportWay: string
  arriveEntityDepotName: string
  deliveryEmployerName: string
  oilName: string
  oilCode: string
  /** When it was sent off, and when it was metered. */
  deliveryDay?: string
  updateTime?: string
  vStoInNoticeState?: number | string
  /** Cars and quantity: announced, received, still to come. */
  vehiclesAmount?: number | string
  storageCarsNum?: number | string
  residualCarsNum?: number | string
  informAmount?: number | string
  storageVolume?: number | string
  residualVolume?: number | string
  thisStorageVolume?: number | string
  storageCode?: string
}

/** How much of a notice has been received. */
export const receiptStates: Readonly<Record<string, string>> = { 0: '部分入库', 1: '全部入库' }
