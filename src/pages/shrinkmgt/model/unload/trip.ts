import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { service } from '@/service'
import type {
  Decided,
  Delivery,
  DeliveryOrder,
  Density,
  StationPlace,
} from '@/service/shrinkmgtapi/unload'
import { useChecks } from './checks'
import { useNeed } from './step'

/** A compartment that the station unloads, and what its checks have found. */
export interface Load extends DeliveryOrder {
  standardDensity?: number | string
  appearance?: Decided
  density?: Density
}

export type Trip = ReturnType<typeof useTrip>

/** What the steps of one unloading share. The page's address says which unloading. */
export function useTrip() {
  const { ordId = '', stationCode = '', ...query } = usePage()!.query
  const { truckId, deliveryDate, termOutTs = '', oilTypeCode, isRead } = query

  const delivery = shallowRef<Delivery>({})
  const orders = computed(() => delivery.value.lotbPlanDtlStaVoList ?? [])
  const lines = computed(() => delivery.value.lotbPlanDtlStaEntity2List ?? [])
  const loads = ref<Load[]>([])
  const numbers = computed(() => loads.value.map(({ deliveryNo }) => deliveryNo).join(','))
  const skips = ref(false)
  const begun = ref('')
  const place = shallowRef<StationPlace>()
  const isShared = computed(() => place.value?.isStationWarehouse === 'Y')

  async function loadDelivery() {
    const { data, msg } = await service.unload.deliveryOrderCheck({ ordId })
    if (data?.lotbPlanDtlStaVoList) delivery.value = data
    else void showModal({ title: '提醒', content: msg, showCancel: false })
  }

  async function loadPlace() {
    const asked = { ordId, termOutTs, stationCode, deliveryDate, truckId }
    place.value = (await service.unload.getIsStationWarehouse(asked)).data ?? {}
  }

  const modeOf = ref('')
  const modeNeed = useNeed(async () => {
    if (!modeOf.value) return
    const answer = await service.baseCommon.getStationManageModeByStationId({
      stationCode: modeOf.value,
    })
    const { MANAGEMODEID: mode, ISUNLOAD: unloads } = answer.stationManageMode ?? {}
    skips.value = mode === '20040003' && String(unloads) === '1'
  })

  function unload(unloaded: DeliveryOrder[]) {
    loads.value = unloaded.map((order) => {
      const isSame = ({ deliveryNo }: { deliveryNo: string }) => deliveryNo === order.deliveryNo
      const { appearance, density } = loads.value.find(isSame) ?? {}
      const { standardDensity } = lines.value.find(isSame) ?? {}
      return { ...order, standardDensity, appearance, density }
    })
  }
  // Where no step asks what is unloaded, all that came is.
  watch([skips, orders], () => skips.value && unload(orders.value))

  return reactive({
    ordId,
    stationCode,
    readOnly: Boolean(isRead),
    checks: useChecks(ordId, oilTypeCode === '1'),
    delivery,
    deliveryNeed: useNeed(loadDelivery),
    orders,
    /** The plan's own words on tanker, depot and station. */
    plan: computed(() => lines.value[0]),
    loads,
    /** As the back end takes several delivery notes. */
    numbers,
    /** The station's way of working has no steps between arrival and receipt. */
    skips,
    modeNeed,
    /** Asks for the way of working of the station with this code; a failure is told and repeated. */
    findMode(code: string) {
      modeOf.value = code
      return modeNeed.update()
    },
    /** The fuel runs; what was found before stands, until the station picks others. */
    hasBegun: computed(() => begun.value !== '' && begun.value === numbers.value),
    begin: () => (begun.value = numbers.value),
    placeNeed: useNeed(loadPlace),
    /** The tanker's compartments are for several stations. */
    isShared,
    /** The tanker has another station to go to. */
    goesOn: computed(() => isShared.value && place.value?.isLastStation === 'N'),

    loadDelivery,
    loadPlace,

    /** Finds out what the station has decided to unload. */
    async loadChoice() {
      const { data } = await service.unload.isDeliveryOrderCheckDone({ ordId })
      const rows = data?.lotbPlanDtlStaVoList ?? []
      if (!rows.length) return
      const isTaken = ({ deliveryNo, checked }: DeliveryOrder) =>
        rows.find((row) => row.deliveryNo === deliveryNo)?.checked ?? checked
      unload(orders.value.filter(isTaken))
    },
  })
}
