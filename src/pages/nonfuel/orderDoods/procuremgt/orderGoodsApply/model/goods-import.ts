import { reactive } from 'vue'
import { ifAny, usePageView } from '@/context'
import { toConditions } from '@/pages/nonfuel/orderDoods/model/card-lines'
import { useWork } from '@/pages/nonfuel/orderDoods/model/work'
import { usePagePause } from '@/platform/pages'
import { service } from '@/service'
import { useBarcodeScan } from '@/ui/patterns/barcode-scan'
import type { Figure } from '@/utils/format'
import { createUuid } from '@/utils/random'
import { isSame } from '@/utils/records'
import { scannedLine, stagedLine } from './new-lines'
import type { CartOrder } from './open-order'
import type { Order, OrderLine } from './order'
import type { usePricing } from './pricing'
import type { useReplenishment } from './replenishment'

interface Wanted {
  pluCode: string
  pieces: Figure
}

/** Brings goods into an order, one by one or many at once. */
export function useGoodsImport(
  order: Order,
  pricing: ReturnType<typeof usePricing>,
  replenishment: ReturnType<typeof useReplenishment>,
) {
  const { orderGoodsApply, OrderDisAct, packing } = service
  const { fail } = usePageView()
  const work = useWork()
  const scan = useBarcodeScan()
  const pause = usePagePause()

  const refuse = (message: string) => fail(message, 'cl-icon-close')

  const holds = (field: 'pluId' | 'pluCode', value: string) =>
    order.lines.some((line) => isSame(line[field], value))

  async function findScanned(code: string) {
    const { data } = await packing.pageRefTable({
      refTableCode: 'pluPicRef',
      dataObj: 'orderGoodsApplyPlu',
      pageSize: 20,
      pageNo: 1,
      condition: toConditions({
        '=disCntId': '',
        '=supPluOrgId': '',
        '=plu': code,
        '=dataStatus': '',
        '%shopClsCode': '',
        '@pluModal': '01,05,06',
        '=extParams': '',
        '=opr': 'orgPluWithOrder',
        '=cntId': '',
        '=orgId': order.header.orgId,
        '=shopClsId': '',
      }),
    })
    const goods = data?.rows?.[0]
    if (!goods) return refuse('未查询到该商品')
    if (holds('pluCode', goods.pluCode)) return refuse('该商品已存在')
    const line = scannedLine(goods)
    await pricing.price(line)
    order.lines.push(line)
    void replenishment.judge(order.lines)
  }

  const askLines = (
    extParams: { orgCode: string; orgId: string; objectKey?: string },
    wanted: Wanted[],
  ) =>
    orderGoodsApply.getShoppingDetail({
      extParams,
      orderGoodsApplyPlu: wanted.map(({ pluCode, pieces }) => ({
        $state: 'ADDED',
        pluCode,
        remark: '',
        scatteredNum: pieces,
      })),
    })

  /** The job goes on while nobody hears of it; only the third failure in a row counts. */
  async function askPatiently<Answer>(ask: () => Promise<Answer>, tries = 3): Promise<Answer> {
    try {
      return await ask()
    } catch (error) {
      if (tries === 1) throw error
    }
    await pause(2000)
    return askPatiently(ask, tries - 1)
  }

  /** Has the back end make lines, and adds them to the order once they are ready. */
  async function runJob(start: (objectKey: string) => Promise<unknown>) {
    const objectKey = createUuid()
    order.header.objectKey.push(objectKey)
    await start(objectKey)
    if (!(await hasFinished(objectKey))) return
    const { data } = await askPatiently(() => OrderDisAct.getTempPluList({ objectKey }))
    const before = order.lines.length
    for (const staged of data?.orderGoodsApplyPlu ?? [])
      if (!holds('pluId', staged.pluId)) order.lines.push(stagedLine(staged))
    void replenishment.judge(order.lines.slice(before))
  }

  async function hasFinished(objectKey: string): Promise<boolean> {
    const { data } = await askPatiently(() => OrderDisAct.queryRedisByKey({ objectKey }))
    const { code, desc } = data ?? { code: '2', desc: '请刷新重试' }
    if (code === '2') refuse(desc)
    if (code !== '1') return code === '0'
    await pause(2000)
    return hasFinished(objectKey)
  }

  async function takeCart({
    DetailParams: { orgCode, orgId },
    shoppingInfo,
    shoppingCartIds,
    pluCartIds,
  }: CartOrder) {
    const wanted = shoppingInfo.map(({ pluCode, pluNum }) => ({ pluCode, pieces: pluNum }))
    const { data } = await askLines({ orgCode, orgId }, wanted)
    const lines = reactive((data?.orderGoodsApplyPlu ?? []).map(stagedLine))
    if (lines.length) await pricing.priceWanted(lines, { orgCode, orgId })
    const entryOf = ({ pluCode }: OrderLine) =>
      pluCartIds.find((row) => isSame(row.pluCode, pluCode))
    for (const line of lines) line.shoppingCartId = entryOf(line)?.shoppingCartId
    order.lines = lines
    // What the back end doesn't let the store order stays in the cart.
    const left = pluCartIds.filter(({ pluCode }) => !holds('pluCode', pluCode))
    const isOrdered = (id: string) => !left.some((row) => isSame(row.shoppingCartId, id))
    order.header.shoppingCartIds = shoppingCartIds.split(',').filter(isOrdered).join()
  }

  return {
    async scanGoods() {
      const code = await scan()
      if (code) await work(() => findScanned(code))
    },

    async addGoods(wanted: Wanted[]) {
      const { orgCode, orgId } = order.header
      const added = wanted.filter(({ pluCode }) => !holds('pluCode', pluCode))
      if (!wanted.length) return
      if (!added.length) return refuse('商品编码重复')
      await work(() => runJob((objectKey) => askLines({ orgCode, orgId, objectKey }, added)))
    },

    addTemplate(orderTplId: string) {
      const { orgId, orgCode } = order.header
      const ask = (objectKey: string) =>
        orderGoodsApply.getOrderTplPlu({ orderTplId, orgId, orgCode, extParams: { objectKey } })
      return work(() => runJob(ask), '')
    },

    /** If they are refused, the order begins without them, and they stay in the cart. */
    addCart: (cart: CartOrder) => ifAny(takeCart(cart)),
  }
}
