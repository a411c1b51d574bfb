import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { ifAny } from '@/context'
import { usePage } from '@/platform/pages'
import { service } from '@/service'
import type {
  Decided,
  Delivery,
  DeliveryOrder,
  Density,
  StationPlace,
} from '@/service/shrinkmgtapi/unload'
import { isSame } from '@/utils/records'
import { useChecks } from './checks'
import { tellOnce, useNeed } from './step'

/** A compartment that the station unloads, and what its checks have found. */
export interface Load extends DeliveryOrder {
  standardDensity?: number | string
  appearance?: Decided
  density?: Density
  /** Its fuel runs into the tank, or has done so. */
  hasBegun?: boolean
}

export type Trip = ReturnType<typeof useTrip>

/** What the steps of one unloading share. The page's address says which unloading. */
export function useTrip() {
  const { ordId = '', stationCode = '', ...query } = usePage()!.query
  const { truckId, deliveryDate, termOutTs = '', oilTypeCode, isRead } = query

  const delivery = useDelivery(ordId)
  const way = useWay()
  const orders = computed(() => delivery.orders)
  const lines = computed(() => delivery.record.lotbPlanDtlStaEntity2List ?? [])
  const loads = ref<Load[]>([])

  function unload(unloaded: DeliveryOrder[]) {
    loads.value = unloaded.map((order) => {
      const isIts = ({ deliveryNo }: { deliveryNo: string }) => isSame(deliveryNo, order.deliveryNo)
      const { appearance, density, hasBegun } = loads.value.find(isIts) ?? {}
      const { standardDensity } = lines.value.find(isIts) ?? {}
      return { ...order, standardDensity, appearance, density, hasBegun }
    })
  }
  // Where no step asks what is unloaded, all that came is.
  watch([() => way.skips, orders], () => way.skips && unload(orders.value))

  return reactive({
    ordId,
    stationCode,
    readOnly: Boolean(isRead),
    checks: useChecks(ordId, oilTypeCode === '1'),
    delivery,
    orders,
    /** The plan's own words on tanker, depot and station. */
    plan: computed(() => lines.value[0]),
    loads,
    /** As the back end takes several delivery notes. */
    numbers: computed(() => loads.value.map(({ deliveryNo }) => deliveryNo).join(',')),
    way,
    place: usePlace({ ordId, termOutTs, stationCode, deliveryDate, truckId }),

    /** Finds out what the station has decided to unload. */
    async loadChoice() {
      const { data } = await ifAny(service.unload.isDeliveryOrderCheckDone({ ordId }), () => {})
      const rows = data?.lotbPlanDtlStaVoList ?? []
      if (!rows.length) return
      const isTaken = ({ deliveryNo, checked }: DeliveryOrder) =>
        rows.find((row) => isSame(row.deliveryNo, deliveryNo))?.checked ?? checked
      unload(orders.value.filter(isTaken))
    },
  })
}

/** All that the tanker brings. */
function useDelivery(ordId: string) {
  const record = shallowRef<Delivery>({})
  const orders = computed(() => record.value.lotbPlanDtlStaVoList ?? [])

  async function load() {
    const { data, msg } = await service.unload.deliveryOrderCheck({ ordId })
    if (data?.lotbPlanDtlStaVoList) record.value = data
    else tellOnce(msg, '提醒')
    return orders.value.length > 0
  }

  /** Stores which loads the station unloads, by delivery note. */
  async function choose(numbers: readonly string[]) {
    const lotbPlanDtlStaVoList = orders.value.map((order) => {
      return { ...order, checked: numbers.includes(order.deliveryNo) }
    })
    const chosen = { ...record.value, lotbPlanDtlStaVoList }
    await service.unload.saveDeliveryOrderCheck({ ordId, appDeliveryOrderCheckReponseDto: chosen })
    // It counts before the back end is asked again.
    record.value = chosen
  }
  return reactive({ record, orders, load, choose, need: useNeed(load) })
}

/** The station's place on the tanker's way. */
function usePlace(asked: Parameters<typeof service.unload.getIsStationWarehouse>[0]) {
  const record = shallowRef<StationPlace>({})
  const isShared = computed(() => record.value.isStationWarehouse === 'Y')

  async function load() {
    const { data } = await ifAny(service.unload.getIsStationWarehouse(asked), tellOnce)
    record.value = data ?? {}
  }
  return reactive({
    load,
    need: useNeed(load),
    /** The tanker's compartments are for several stations. */
    isShared,
    /** The tanker has another station to go to. */
    goesOn: computed(() => isShared.value && record.value.isLastStation === 'N'),
    /** The station has sealed what the tanker takes there. */
    isSealed: false,
  })
}

/** How the chain runs the station. */
function useWay() {
  const stationCode = ref('')
  const skips = ref(false)

  const need = useNeed(async () => {
    if (!stationCode.value) return
    const asked = { stationCode: stationCode.value }
    const { stationManageMode } = await ifAny(
      service.baseCommon.getStationManageModeByStationId(asked),
      tellOnce,
    )
    const { MANAGEMODEID: mode, ISUNLOAD: unloads } = stationManageMode ?? {}
    skips.value = String(mode) === '20040003' && String(unloads) === '1'
  })

  return reactive({
    /** There are no steps between arrival and receipt. */
    skips,
    need,
    /** Asks about the station with this code; a failure is told and repeated. */
    find(code: string) {
      stationCode.value = code
      return need.reload()
    },
  })
}
