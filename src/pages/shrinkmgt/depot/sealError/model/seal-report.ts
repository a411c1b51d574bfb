import { computed, ref, shallowRef } from 'vue'
import { ifAny } from '@/context'
import { units } from '@/pages/shrinkmgt/depot/model/abnormalities'
import { readConfirmation, type SealConfirmation } from '@/pages/shrinkmgt/depot/model/confirmation'
import { usePage } from '@/platform/pages'
import { readFirst } from '@/request/errors'
import { service } from '@/service'
import type { SealAbnormalityRecord, SealListing } from '@/service/shrinkmgtapi/depotSeal'
import type { CheckItem, StationPlace } from '@/service/shrinkmgtapi/unload'
import { useStore } from '@/store'
import { useDetail } from '@/ui/patterns/detail'

/** What can be wrong with seals, as far as it matters to who does what. */
export const sealItems = { missing: '22', otherPhoto: '23', noPhotoBetween: '24' } as const

export const operations = { save: 3, submit: 4 } as const
type Operation = (typeof operations)[keyof typeof operations]

/** For each party: whether it may still work on its part, and what it has done. */
const parts = {
  [units.station]: ['isCanCancelOilStation', 'dealResultOilStation'],
  [units.office]: ['isCanCancelOilStore', 'dealResultDepot'],
  [units.sendOil]: ['isCanCancelOilTansport', 'dealResultTransport'],
} as const

/** The report on the seals of the delivery that the page's address names, and the user's part in it. */
export function useSealReport(unit: number) {
  const { depotSeal, unload } = service
  const { info: user } = useStore().user
  const { ordId, termOutTs, stationCode, deliveryDate, truckId, stationId, stationName } =
    usePage()?.query ?? {}

  const place = shallowRef<StationPlace>()
  const checkItems = shallowRef<CheckItem[]>([])
  const isLater = computed(
    () => place.value?.isStationWarehouse === 'Y' && place.value.isFirstStation === 'N',
  )

  const report = ref({
    /** Codes of the items, joined by ",". */
    errorType: '',
    errorDesc: '',
    imgPath: '' as string | undefined,
    misMatching: '',
    opinionDes: '',
    noSealing: '',
    opinionDesTransport: '',
  })
  const chosen = computed(() => report.value.errorType.split(',').filter(Boolean))

  async function loadOnce() {
    const query = { ordId, termOutTs, stationCode, deliveryDate, truckId }
    const [stations, items] = await Promise.all([
      ifAny(unload.getIsStationWarehouse(query)),
      ifAny(unload.getCheckItemList({ current: 1, size: 100 })),
    ])
    checkItems.value = (items.data?.rows ?? []).filter(({ itemType }) => Number(itemType) === 8)
    place.value = stations.data ?? {}
  }

  const list = () =>
    depotSeal[isLater.value ? 'stationunusualList' : 'lotbselossunloadunusualListAll']({
      ordId,
      unusualType: 1,
    })

  const { data: listing, reload } = useDetail<SealListing>(async () => {
    if (!place.value) await loadOnce()
    // A station may be the first to report; the depot has nothing to confirm then.
    const { data } = await (unit === units.station ? ifAny(list()) : list())
    const found = recordOf(data)
    if (found) fill(found)
    return { data: data ?? {} }
  })

  const recordOf = (data?: SealListing) =>
    data?.lotbSelossUnloadUnusualEntityList?.[0] ?? data?.lotbSelossStationUnusualEntityList?.[0]

  function fill(record: SealAbnormalityRecord) {
    report.value = {
      errorType: record.itemIdReport ?? '',
      errorDesc: record.unusualDes ?? '',
      imgPath: record.imgPath ?? '',
      opinionDes: record.opinionDes ?? '',
      opinionDesTransport: record.opinionDesTransport ?? '',
      ...readConfirmation(record.itemIdConfirm),
    }
  }

  /** What can't be loaded can't be changed either. */
  const editable = computed(() => {
    const part = parts[unit as keyof typeof parts]
    if (!listing.value || !part) return false
    const record = recordOf(listing.value)
    return !record || (Number(record[part[0]]) === 1 && Number(record[part[1]]) !== 1)
  })

  async function send(operation: Operation) {
    const fromStation = user.orgType === '80'
    const body = {
      ordId,
      operateType: operation === operations.submit && fromStation ? 1 : operation,
      curApproveUnit: unit,
      unusualType: 1,
      ...(await ownPart(operation === operations.submit ? 1 : 3)),
    }
    if (!isLater.value || report.value.errorType !== sealItems.noPhotoBetween) {
      return depotSeal.lotbselossunloadunusualSave(body)
    }
    const { previousStationId, previousStationName } = place.value!
    return depotSeal.stationunusualSave({
      ...body,
      stationIdPrevious: previousStationId,
      stationNamePrevious: previousStationName,
    })
  }

  /** What the user's side adds to the record; the result is 1 once it is handed in. */
  async function ownPart(result: 1 | 3) {
    const { errorType, errorDesc, imgPath, opinionDes, opinionDesTransport } = report.value
    const { misMatching, noSealing } = report.value
    const userId = user.userId ?? ''
    if (unit === units.office) {
      return {
        dealResultDepot: result,
        dealUserIdDepot: userId,
        itemIdConfirm: await answerWith({ misMatching }),
        opinionDes,
      }
    }
    if (unit === units.sendOil) {
      return {
        dealResultTransport: result,
        dealUserIdTransport: userId,
        itemIdConfirm: await answerWith({ noSealing }),
        opinionDesTransport,
      }
    }
    const names = checkItems.value
      .filter(({ itemId }) => chosen.value.includes(String(itemId)))
      .map(({ itemName }) => itemName)
    return {
      dealResultOilStation: result,
      createUserId: userId,
      stationCode: stationId,
      stationName,
      itemIdReport: errorType,
      itemNameReport: names.join(','),
      imgPath,
      imgName: '',
      unusualDes: errorDesc,
    }
  }

  /** Office and send-oil team answer in one text: what the other has said by now stays in it. */
  async function answerWith(own: Partial<SealConfirmation>) {
    const { data } = await readFirst(list())
    const answers = { ...readConfirmation(recordOf(data)?.itemIdConfirm), ...own }
    return JSON.stringify(answers, (_, answer) => answer || undefined)
  }

  return { report, chosen, checkItems, isLater, listing, editable, reload, send }
}
