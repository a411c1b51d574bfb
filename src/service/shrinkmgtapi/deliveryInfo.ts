import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

/** One compartment of a tanker with its delivery note. Volumes are litres. */
export interface PlanCompartment {
  deliveryNo: string
  compartmentId: Figure
  oilName: string
  oilTypeCode?: string
  /** As planned, as filled at the depot, as received at the station. */
  valuePlan?: Figure
  valueActu?: Figure
  valueRece?: Figure
  standardDensity?: Figure
  /** The station's tank, and how much that can hold. */
  tankId: Figure
  effInv?: Figure
  truckId: string
  ordId: string
  stationCode: string
  driverId?: string
  status?: string
  termEntTs?: string
  termOutTs?: string
  statExpTs?: string
}

/** What one tanker brings to one station. */
export interface DeliveryPlan {
  ordId: string
  /** "1" planned, "2" at the depot, "3" on the road, "4" received. */
  status?: string
  deliveryDate: string
  stationCode: string
  stationName: string
  /** The depot; stations read the first name, drivers the second. */
  termName?: string
  storageName?: string
  truckId: string
  driverId?: string
  driverName: string
  driverPhone?: string
  phoneNum?: string
  valueActu?: Figure
  /** "1" once the station has confirmed that the tanker is there. */
  isArrive?: Figure
  manageModeId?: string
  trip?: Figure
  distance?: Figure
  /** When the tanker is due at the depot and at the station. */
  planArrivalDate?: string
  planExecuteDate?: string
  /** When it entered and left the depot, then the station. */
  termEntTs?: string
  termOutTs?: string
  statEntTs?: string
  statExpTs?: string
  list?: PlanCompartment[]
  /** "2" in a driver's own list. */
  roleType?: string
}

/** Fuel that a customer fetches from the depot. */
export interface PickupPlan {
  deptNameTo: string
  truckId: string
  driverName: string
  gasName: string
  /** Tonnes. */
  quantity: Figure
  planArrivalDate?: string
  /** When it was dispensed. */
  fysj?: string
  deliveryDate?: string
}

interface StationPlanQuery {
  stationCode: string
  /** Stages, joined by ",". */
  status: string
  startDate: string
  endDate: string
}

export interface DriverPlanQuery {
  phoneNum?: string
  /** The driver's own. */
  roleType: '2'
  /** Deliveries and what customers fetch, joined by ",". */
  planType: string
  status: string
  deliveryDate: string
  truckId: string
  oilCode: string
  stationCode: string
}

/** Delivery plans of stations and drivers. */
export default serviceDecorator(
  { namespace: 'deliveryInfo', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/app/optimizationWay' },
  class extends BaseService {
    stationPlanList = this.post<CurrentPage<StationPlanQuery>, Rows<DeliveryPlan> | undefined>(
      '/lotbpsplanstat/list',
    )
    driverPlanList = this.post<
      CurrentPage<DriverPlanQuery>,
      Rows<DeliveryPlan> | undefined,
      { planConsumerSelfList?: PickupPlan[] }
    >('/lotbpsplanstat/driverList')
    /** How many trips a driver has on a day, and how many tonnes. */
    driverTodayPlanList = this.post<
      { phoneNum?: string; deliveryDate: string },
      { trip: Figure; valuePlanT: Figure } | undefined
    >('/lotbpsplanstat/getDriverTodayPlanList')
    isExists = this.post<{ stationCode: string; purchaseOrderRef: '1'; ordId: string }>(
      '/lotbpsplanstat/isExists',
    )
  },
)
