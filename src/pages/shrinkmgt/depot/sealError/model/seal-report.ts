/*
 * Loads a delivery's seal report and sends the part of the party whose unit is passed in. Facts
 * about the station and the list of check items are fetched once, before the report, because they
 * determine which listing is read and, with the chosen errors, which method saves. The parties
 * share one record, yet each writes only its own result and texts. Whether the form is editable is
 * worked out from that party's flags in the record.
 */
import { computed, shallowRef, type ShallowRef } from 'vue'
import { ifAny } from '@/context'
import { joinReferences, splitReferences } from '@/context/stored-files'
import { units } from '@/pages/shrinkmgt/depot/model/abnormalities'
import { readConfirmation } from '@/pages/shrinkmgt/depot/model/confirmation'
import type { Form } from '@/pages/shrinkmgt/depot/model/record-actions'
import { useRecordForm } from '@/pages/shrinkmgt/depot/model/record-form'
import { readCodes } from '@/pages/shrinkmgt/model/seal-numbers'
import { usePage } from '@/platform/pages'
import { service } from '@/service'
import type { SealListing } from '@/service/shrinkmgtapi/depotSeal'
import type { CheckItem, StationPlace } from '@/service/shrinkmgtapi/unload'
import { useStore } from '@/store'

/** What can be wrong with seals, as far as it matters to who does what. */
export const sealItems = { missing: '22', otherPhoto: '23', noPhotoBetween: '24' } as const

/**
 * These numbers go out as operateType, except that a submit by a user of a station goes out as 1.
 */
export const operations = { save: 3, submit: 4 } as const
type Operation = (typeof operations)[keyof typeof operations]
const outcomes = {
  [operations.save]: { success: '保存成功' },
  [operations.submit]: { success: '提交成功', leave: true },
}

/** For each party: whether it may still work on its part, and what it has done. */
const parts = {
  [units.station]: ['isCanCancelOilStation', 'dealResultOilStation'],
  [units.office]: ['isCanCancelOilStore', 'dealResultDepot'],
  [units.sendOil]: ['isCanCancelOilTansport', 'dealResultTransport'],
} as const

/** The report on the seals of the delivery that the page's address names, and the user's part in it. */
export function useSealReport(unit: number, form: Readonly<ShallowRef<Form | null>>) {
  const { depotSeal, unload } = service
  const { info: user } = useStore().user
  const { ordId, termOutTs, stationCode, deliveryDate, truckId, stationId, stationName } =
    usePage()?.query ?? {}

  const place = shallowRef<StationPlace>()
  const checkItems = shallowRef<CheckItem[]>([])
  // Both conditions must hold; it is false until the place is known and also when the answer was
  // empty.
  const isLater = computed(
    () => place.value?.isStationWarehouse === 'Y' && place.value.isFirstStation === 'N',
  )

  // The place is assigned last and serves as the mark that this has run: if either request throws,
  // it stays undefined and the next load tries again.
  async function loadOnce() {
    const query = { ordId, termOutTs, stationCode, deliveryDate, truckId }
    const [stations, items] = await Promise.all([
      ifAny(unload.getIsStationWarehouse(query)),
      ifAny(unload.getCheckItemList({ current: 1, size: 100 })),
    ])
    // One page of up to 100 items is asked for, and those whose itemType is 8, as number or text,
    // are kept.
    checkItems.value = (items.data?.rows ?? []).filter(({ itemType }) => Number(itemType) === 8)
    // An empty object still counts as fetched, so a missing answer doesn't cause the requests to
    // be repeated at each reload.
    place.value = stations.data ?? {}
  }

  const {
    stored: listing,
    content: report,
    busy,
    act: send,
  } = useRecordForm({
    async load() {
      // Has to finish before the next step, since isLater would be false without a place and the
      // wrong listing would be read.
      if (!place.value) await loadOnce()
      const list = isLater.value
        ? depotSeal.stationunusualList
        : depotSeal.lotbselossunloadunusualListAll
      const answer = list({ ordId, unusualType: 1 })
      // A station may be the first to report; the depot has nothing to confirm then.
      return (await (unit === units.station ? ifAny(answer) : answer)).data
    },
    contentOf,
    form,
    boxed: true,
  })
  // Derived from the joined text in the form, so errorType stays the one place where the choice is
  // kept.
  const chosen = computed(() => readCodes(report.value.errorType))

  // A unit without an entry in parts, such as the province, can't edit. With no record yet, the
  // three parties may begin. Otherwise the first field must be 1 and the result not 1: a result of
  // 3, as saving leaves it, keeps the form open, and 1, as submitting leaves it, closes it.
  const editable = computed(() => {
    const part = parts[unit as keyof typeof parts]
    if (!part) return false
    const record = recordOf(listing.value)
    return !record || (Number(record[part[0]]) === 1 && Number(record[part[1]]) !== 1)
  })

  const act = (operation: Operation) =>
    send({
      refusal: !report.value.photos.length && '请先拍照！',
      // Asked after the record has been read again, so a part that was handed in meanwhile from
      // another device isn't overwritten.
      allowed: () => editable.value,
      send: (content) => save(operation, content),
      ...outcomes[operation],
    })

  function save(operation: Operation, content: Content) {
    const fromStation = user.orgType === '80'
    const body = {
      ordId,
      operateType: operation === operations.submit && fromStation ? 1 : operation,
      curApproveUnit: unit,
      unusualType: 1,
      ...ownPart(content, operation === operations.submit ? 1 : 3),
    }
    // The later station's own method is used only if "24" is the sole error. A choice such as
    // "22,24" doesn't equal it and takes the ordinary method, as does any report from a stop that
    // isn't a later one.
    if (!isLater.value || content.errorType !== sealItems.noPhotoBetween) {
      return depotSeal.lotbselossunloadunusualSave(body)
    }
    // The place is certain to be there, because isLater is true only when it has been loaded.
    const { previousStationId, previousStationName } = place.value!
    return depotSeal.stationunusualSave({
      ...body,
      stationIdPrevious: previousStationId,
      stationNamePrevious: previousStationName,
    })
  }

  /** What the user's side adds to the record; the result is 1 once it is handed in. */
  function ownPart(content: Content, result: 1 | 3) {
    // What remains in answers are the two codes from readConfirmation.
    const { errorType, errorDesc, photos, opinionDes, opinionDesTransport, ...answers } = content
    const userId = user.userId ?? ''
    // Office and send-oil team answer in one text.
    const itemIdConfirm = JSON.stringify({
      misMatching: answers.misMatching || undefined,
      noSealing: answers.noSealing || undefined,
    })
    // The office and the send-oil team fill different result, user and opinion fields but the same
    // itemIdConfirm, where an empty answer is left out of the JSON.
    if (unit === units.office) {
      return { dealResultDepot: result, dealUserIdDepot: userId, itemIdConfirm, opinionDes }
    }
    if (unit === units.sendOil) {
      return {
        dealResultTransport: result,
        dealUserIdTransport: userId,
        itemIdConfirm,
        opinionDesTransport,
      }
    }
    // Ids are compared as text. Names follow the order of the check items, not that in which the
    // codes were chosen, and a code without a matching item adds no name.
    const names = checkItems.value
      .filter(({ itemId }) => readCodes(errorType).includes(String(itemId)))
      .map(({ itemName }) => itemName)
    return {
      dealResultOilStation: result,
      createUserId: userId,
      stationCode: stationId,
      stationName,
      itemIdReport: errorType,
      itemNameReport: names.join(','),
      imgPath: joinReferences(photos),
      imgName: '',
      unusualDes: errorDesc,
    }
  }

  return { report, chosen, checkItems, isLater, listing, editable, busy, act }
}

/**
 * The first entry of the unload list takes precedence over that of the station list. If both are
 * empty or absent, the result is undefined, which is treated as no report yet.
 */
const recordOf = (listing?: SealListing) =>
  listing?.lotbSelossUnloadUnusualEntityList?.[0] ??
  listing?.lotbSelossStationUnusualEntityList?.[0]

/**
 * Inferred from the function below, so a field added there reaches the form and the saving code
 * without a second declaration.
 */
type Content = ReturnType<typeof contentOf>

/**
 * Also called without a listing to begin a blank form, hence a default for each field. The code is
 * made text because errorType is compared with text when saving.
 */
function contentOf(listing?: SealListing) {
  const record = recordOf(listing)
  return {
    /** Codes of the items, joined by ",". */
    errorType: String(record?.itemIdReport ?? ''),
    errorDesc: record?.unusualDes ?? '',
    photos: splitReferences(record?.imgPath),
    opinionDes: record?.opinionDes ?? '',
    opinionDesTransport: record?.opinionDesTransport ?? '',
    ...readConfirmation(record?.itemIdConfirm),
  }
}
