/*
 * Asks the back end for terms, prices and stock and writes them into order lines. A scanned line
 * and the lines of a cart go through `askTerms` and `applyTerms`; a change of packing asks for a
 * price of its own where the kind of delivery needs it. Collective prices are written into the
 * rows of terms, so they have to be taken before the rows are applied. `recompute` comes from the
 * caller and runs once packs or packing have been set.
 */
import type { RequestError } from '@/config/request'
import { useAppContext, usePageView } from '@/context'
import { copyMappedFields } from '@/pages/nonfuel/orderDoods/components/bill'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import { markChanged, type Order, type OrderLine } from './order'
import { clearQuantities } from './quantities'
import { applyTerms, type OrderTermsRow } from './terms'

const { fixNumber, totalFixed } = numberUtil

const collectivePrices = [
  'purPrcInTaxPrice=purInPrice,purPrcExTaxPrice=purExPrice',
  'disPrcInTaxPrice=disInPrice,disPrcExTaxPrice=disExPrice',
].join()

const packedPrices = [
  'orderPurPrice=prcInTaxPrice,orderUnPurPrice=prcExTaxPrice,taxCode=taxesCode',
  'prcPackName,prcPacketId,prcPackRate,purPrcMode=prcMode,purPrcRate=prcRate',
].join()

interface Store {
  orgId: string
  orgCode: string
}

export interface PackingRow {
  pluPacketId: string
  packName: string
  packRate: number | string
}

/** Finds out under which terms the goods of an order are delivered. */
export function usePricing(order: Order, recompute: (line: OrderLine) => void) {
  const { service } = useAppContext()
  const { showToast } = usePageView()

  const goodsOf = (lines: OrderLine[], { orgId, orgCode }: Store) => ({
    pluIds: lines.map(({ pluId }) => pluId),
    orgId,
    pluCodes: lines.map(({ pluCode }) => pluCode),
    orgCode,
    isProOffer: 1,
    querySalPrice: 1,
    useDefaultPacket: 0,
    async: false,
  })

  async function askTerms(lines: OrderLine[], store: Store): Promise<OrderTermsRow[]> {
    const { data } = await service.orderGoodsApply.getPluAttrPackDblCntPrc<OrderTermsRow[] | null>(
      goodsOf(lines, store),
    )
    return data ?? []
  }

  /** Goods that the province buys for all its stores have prices of their own. */
  async function takeCollectivePrices(terms: OrderTermsRow[]) {
    // Both conditions have to hold, and without such goods no request is made. Goods that are
    // missing from the answer keep the prices of their agreement.
    const concerned = terms.filter(
      ({ sourceOfGoods, disAttr }) => sourceOfGoods === 'B' && disAttr === '4',
    )
    if (!concerned.length) return
    // This answer comes without an envelope.
    const prices: unknown = await service.OrderDisAct.getCollProcurePluOrderPrice(concerned)
    for (const row of concerned) {
      const own = (prices as Record<string, object | undefined>)[row.pluId]
      if (own) copyMappedFields(row, own, collectivePrices)
    }
  }

  async function readStock(line: OrderLine) {
    const { data, msg } = await service.orderGoodsApply.queryStkCountAount<
      { pluId: string; pluCode: string; skuNum: number; salAvg: number; recCount: number }[] | null
    >(goodsOf([line], order.header))
    // A match by id or by code is enough, since either may identify the goods.
    const found = data?.find(
      ({ pluId, pluCode }) => pluId === line.pluId || pluCode === line.pluCode,
    )
    Object.assign(line, {
      stkAccount: totalFixed(found?.skuNum),
      salAvg: totalFixed(found?.salAvg),
      onStkAccount: totalFixed(found?.recCount),
    })
    if (msg !== '操作成功') showToast({ message: msg, icon: '' })
  }

  /** Splits the pieces that somebody wants into packs and the rest. */
  function setPieces(line: OrderLine, pieces: number | string) {
    // A missing rate counts as 1, so there is something to divide by and every whole piece becomes
    // a pack.
    line.packRate ||= 1
    // The loose pieces come first because the packs are worked out from what they leave. 27 pieces
    // at 12 to a pack give 27 % 12 = 3 loose pieces and (27 - 3) / 12 = 2 packs.
    line.scatteredNum = fixNumber(pieces, line.packRate, '%', 4)
    line.packetNum = fixNumber(fixNumber(pieces, line.scatteredNum, '-'), line.packRate, '/', 0)
    recompute(line)
  }

  return {
    /** Gives a scanned line its terms and the store's stock; it begins with no quantity. */
    async price(line: OrderLine) {
      try {
        const terms = await askTerms([line], order.header)
        // A failure here is only reported: the line goes on with the prices of its agreement and
        // still gets its stock.
        if (order.collective)
          await takeCollectivePrices(terms).catch(({ msg }: RequestError) =>
            showToast({ message: msg, icon: 'cl-icon-close' }),
          )
        for (const row of terms) applyTerms(line, row, order.collective)
        await readStock(line)
      } catch (error) {
        showToast({ message: (error as RequestError).msg, icon: '' })
      }
    },

    /** Gives the lines of a cart their terms, and divides what was wanted into packs. */
    async priceWanted(lines: OrderLine[], store: Store) {
      // Unlike in `price`, a failure reaches the caller. Both requests come before the loop, so no
      // line has been altered by then.
      const terms = await askTerms(lines, store)
      await takeCollectivePrices(terms)
      for (const row of terms)
        for (const line of lines.filter(({ pluId }) => pluId === row.pluId)) {
          // The wanted pieces arrive in `scatteredNum` and have to be read before `applyTerms`,
          // which starts the line again from no quantity.
          const pieces = line.scatteredNum ?? 0
          applyTerms(line, row, order.collective)
          setPieces(line, pieces)
          line.warningStatus = 1
        }
    },

    /** Orders a line in another packing, from no quantity. */
    async changePacking(line: OrderLine, { pluPacketId, packName, packRate }: PackingRow) {
      const { pluId, cntId, ordCntId, supOrgId: supPluOrgId } = line
      markChanged(line)
      // A packing can't be priced without both agreements, so the line loses its packing. If both
      // are missing, the message names the delivery agreement, because `ordCntId` decides.
      if (!ordCntId || !cntId) {
        Object.assign(line, { packetId: null, packName: null })
        const missing = ordCntId ? '采购协议' : '配送协议'
        const message = `商品找不到${missing}，请确认该商品是否存在有效的${missing}`
        return showToast({ message, icon: 'cl-icon-close' })
      }
      // With this kind of delivery the prices stay as they are and just the quantities start
      // again; the other kinds ask for a price that fits the new packing.
      if (line.disType === '1') {
        clearQuantities(line)
      } else {
        const { data } = await service.stoRecNote.getPrcInfo<{ pluId: string }[] | null>({
          pluList: [{ pluId, packetId: pluPacketId, pluPacketId, packRate }],
          cntId,
          supPluOrgId,
          recOrgId: order.header.orgId,
          isProOffer: '1',
          async: false,
        })
        const price = data?.find((entry) => entry.pluId === pluId)
        if (price) {
          clearQuantities(line)
          copyMappedFields(line, price, packedPrices)
        }
      }
      // Set after the prices and before `recompute`, which has to find the new pack rate in the
      // line.
      Object.assign(line, { packetId: pluPacketId, packName, packRate })
      recompute(line)
    },
  }
}
