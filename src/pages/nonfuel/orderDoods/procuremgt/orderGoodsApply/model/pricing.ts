import { ifAny, usePageView } from '@/context'
import { fixNumber, totalFixed } from '@/pages/nonfuel/orderDoods/model/number-util'
import { service } from '@/service'
import type { OrderTerms } from '@/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'
import type { PackingRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { isSame } from '@/utils/records'
import { markChanged, type Order, type OrderLine } from './order'
import { clearQuantities } from './quantities'
import { applyTerms } from './terms'

interface Store {
  orgId: string
  orgCode: string
}

/** Finds out under which terms the goods of an order are delivered. */
export function usePricing(order: Order, recompute: (line: OrderLine) => void) {
  const { fail } = usePageView()

  const goodsOf = (lines: OrderLine[], { orgId, orgCode }: Store) => ({
    pluIds: lines.map(({ pluId }) => pluId),
    orgId,
    pluCodes: lines.map(({ pluCode }) => pluCode),
    orgCode,
    isProOffer: 1,
    querySalPrice: 1,
    useDefaultPacket: 0,
    async: false as const,
  })

  const askTerms = (lines: OrderLine[], store: Store) =>
    service.orderGoodsApply.getPluAttrPackDblCntPrc(goodsOf(lines, store))

  /**
   * Goods that the province buys for all its stores are delivered at prices of their own; those of a
   * cart are still bought at the price of their agreement.
   */
  async function takeCollectivePrices(terms: OrderTerms[], ofCart = false) {
    const concerned = terms.filter(
      ({ sourceOfGoods, disAttr }) => sourceOfGoods === 'B' && disAttr === '4',
    )
    if (!concerned.length) return
    const prices = await service.OrderDisAct.getCollProcurePluOrderPrice(concerned)
    for (const row of concerned) {
      const own = prices[row.pluId]
      if (!own) continue
      row.disPrcInTaxPrice = own.disInPrice
      row.disPrcExTaxPrice = own.disExPrice
      if (ofCart) continue
      row.purPrcInTaxPrice = own.purInPrice
      row.purPrcExTaxPrice = own.purExPrice
    }
  }

  async function readStock(line: OrderLine) {
    const { data, msg } = await ifAny(
      service.orderGoodsApply.queryStkCountAount(goodsOf([line], order.header)),
    )
    const found = data?.find(
      ({ pluId, pluCode }) => isSame(pluId, line.pluId) || isSame(pluCode, line.pluCode),
    )
    Object.assign(line, {
      stkAccount: totalFixed(found?.skuNum),
      salAvg: totalFixed(found?.salAvg),
      onStkAccount: totalFixed(found?.recCount),
    })
    if (msg && msg !== '操作成功') fail(msg)
  }

  /** Splits the pieces that somebody wants into packs and the rest. */
  function setPieces(line: OrderLine, pieces: number | string) {
    line.packRate ||= 1
    line.scatteredNum = fixNumber(pieces, line.packRate, '%', 4)
    line.packetNum = fixNumber(fixNumber(pieces, line.scatteredNum, '-'), line.packRate, '/', 0)
    recompute(line)
  }

  return {
    /**
     * Gives a scanned line its terms and the store's stock, as far as the back end tells them; it
     * begins with no quantity.
     */
    async price(line: OrderLine) {
      const { data: terms = [] } = await ifAny(askTerms([line], order.header))
      if (order.collective) await ifAny(takeCollectivePrices(terms))
      for (const row of terms) applyTerms(line, row, order.collective)
      await readStock(line)
    },

    /** Gives the lines of a cart their terms, and divides what was wanted into packs. */
    async priceWanted(lines: OrderLine[], store: Store) {
      const { data: terms = [] } = await askTerms(lines, store)
      await takeCollectivePrices(terms, true)
      for (const row of terms)
        for (const line of lines.filter(({ pluId }) => isSame(pluId, row.pluId))) {
          const pieces = line.scatteredNum ?? 0
          applyTerms(line, row, order.collective)
          setPieces(line, pieces)
          line.warningStatus = 1
        }
    },

    /** Orders a line in another packing, from no quantity. */
    async changePacking(line: OrderLine, { pluPacketId, packName, packRate }: PackingRefRow) {
      if (isSame(pluPacketId, line.packetId)) return
      const { pluId, cntId, ordCntId, supOrgId: supPluOrgId } = line
      markChanged(line)
      if (!ordCntId || !cntId) {
        Object.assign(line, { packetId: null, packName: null })
        const missing = ordCntId ? '采购协议' : '配送协议'
        const message = `商品找不到${missing}，请确认该商品是否存在有效的${missing}`
        return fail(message, 'cl-icon-close')
      }
      if (line.disType === '1') {
        clearQuantities(line)
      } else {
        const { data } = await ifAny(
          service.stoRecNote.getPrcInfo({
            pluList: [{ pluId, packetId: pluPacketId, pluPacketId, packRate }],
            cntId,
            supPluOrgId,
            recOrgId: order.header.orgId,
            isProOffer: '1',
            async: false,
          }),
        )
        const price = data?.find((entry) => isSame(entry.pluId, pluId))
        if (price) {
          clearQuantities(line)
          Object.assign(line, {
            orderPurPrice: price.prcInTaxPrice,
            orderUnPurPrice: price.prcExTaxPrice,
            taxCode: price.taxesCode,
            prcPackName: price.prcPackName,
            prcPacketId: price.prcPacketId,
            prcPackRate: price.prcPackRate,
            purPrcMode: price.prcMode,
            purPrcRate: price.prcRate,
          })
        }
      }
      Object.assign(line, { packetId: pluPacketId, packName, packRate })
      recompute(line)
    },
  }
}
