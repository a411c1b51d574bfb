import { reactive, watch } from 'vue'
import { defineHandover, ifAny, usePageView } from '@/context'
import { service } from '@/service'
import type { CatalogueGoods, Category } from '@/service/nonfuel/orderDoods/cstoreop/orderHome'
import { useStore } from '@/store'
import type { Figure } from '@/utils/format'

/** The category that somebody has chosen to see its goods. */
export const chosenCategory = defineHandover<Category>('info')

/** Asks for the categories of what the user's store may order. */
export function useCategories() {
  const { orderHome } = service
  const { user } = useStore()

  return async () => {
    const { data = [] } = await ifAny(orderHome.getClsList({ orgCode: user.info.orgCode }))
    return data
  }
}

/**
 * What the user's store has of the goods that are listed, by their ids, as texts. Those that couldn't
 * be had are asked for with the next ones.
 */
export function useStock(listed: () => readonly CatalogueGoods[]) {
  const { productDisplay } = service
  const { orgCode, orgId } = useStore().user.info
  const { fail } = usePageView()
  const stock = reactive(new Map<string, Figure>())
  const asked = new WeakSet<CatalogueGoods>()

  watch(listed, async (rows) => {
    const goods = rows.filter((row) => !asked.has(row))
    if (!goods.length) return
    for (const row of goods) asked.add(row)
    const pluCodes = goods.map(({ pluCode }) => pluCode)
    const pluIds = goods.map(({ pluId }) => pluId)
    try {
      const { queryStockAount } = productDisplay
      const { data } = await ifAny(queryStockAount({ orgCode, orgId, pluCodes, pluIds }))
      for (const pluId of pluIds) stock.set(String(pluId), 0)
      for (const { pluId, skuNum = 0 } of data ?? []) stock.set(String(pluId), skuNum)
    } catch (error) {
      for (const row of goods) asked.delete(row)
      fail(error, 'cl-icon-close')
    }
  })
  return stock
}
