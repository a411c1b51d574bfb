import { computed, reactive, ref, shallowRef } from 'vue'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { service } from '@/service'
import type { Decided, Delivery, DeliveryOrder, Density } from '@/service/shrinkmgtapi/unload'
import { useChecks } from './checks'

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
  const checks = useChecks(ordId, oilTypeCode === '1')

  const delivery = shallowRef<Delivery>({})
  const orders = computed(() => delivery.value.lotbPlanDtlStaVoList ?? [])
  const lines = computed(() => delivery.value.lotbPlanDtlStaEntity2List ?? [])
  const loads = ref<Load[]>([])
  const skips = ref(false)
  const hasBegun = ref(false)
  const isShared = ref(false)
  const goesOn = ref(false)

  async function loadDelivery() {
    const { data, msg } = await service.unload.deliveryOrderCheck({ ordId })
    if (data?.lotbPlanDtlStaVoList) delivery.value = data
    else void showModal({ title: '提醒', content: msg, showCancel: false })
  }

  async function loadStations() {
    const { data } = await service.unload.getIsStationWarehouse({
      ordId,
      termOutTs,
      stationCode,
      deliveryDate,
      truckId,
    })
    isShared.value = data?.isStationWarehouse === 'Y'
    goesOn.value = isShared.value && data?.isLastStation === 'N'
  }

  function unload(unloaded: DeliveryOrder[]) {
    loads.value = unloaded.map((order) => {
      const isSame = ({ deliveryNo }: { deliveryNo: string }) => deliveryNo === order.deliveryNo
      const { appearance, density } = loads.value.find(isSame) ?? {}
      const { standardDensity } = lines.value.find(isSame) ?? {}
      return { ...order, standardDensity, appearance, density }
    })
  }

  return reactive({
    ordId,
    stationCode,
    readOnly: Boolean(isRead),
    checks,
    delivery,
    orders,
    /** The plan's own words on tanker, depot and station. */
    plan: computed(() => lines.value[0]),
    loads,
    /** As the back end takes several delivery notes. */
    numbers: computed(() => loads.value.map(({ deliveryNo }) => deliveryNo).join(',')),
    /** The station's way of working has no steps between arrival and receipt. */
    skips,
    /** The fuel runs; what was found before stands. */
    hasBegun,
    begin: () => (hasBegun.value = true),
    /** The tanker's compartments are for several stations. */
    isShared,
    /** The tanker has another station to go to. */
    goesOn,

    loadDelivery,
    load: () => Promise.all([checks.load(), loadDelivery(), loadStations()]),

    /** Asks whether the station's way of working skips the steps; then all that came is unloaded. */
    async loadMode(code: string) {
      const { stationManageMode: mode } = await service.baseCommon.getStationManageModeByStationId({
        stationCode: code,
      })
      skips.value = mode?.MANAGEMODEID === '20040003' && String(mode.ISUNLOAD) === '1'
      if (skips.value) unload(orders.value)
    },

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
