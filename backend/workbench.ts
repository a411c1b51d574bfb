import { daysAgo, ok, type Handlers } from './answers'
import type { Chain } from './data/chain'
import { fuelSold } from './sales'

/** The figures on the workbench. */
export const workbench = (chain: Chain): Handlers => ({
  'POST /bizanalysisapi/ds-datasrv/home/fat-sevenDay': ({ body }) =>
    ok(
      Array.from({ length: 7 }, (_, index) => {
        const businessDay = daysAgo(index + 1).slice(0, 10)
        return { businessDay, ...fuelSold(chain, body.code, businessDay) }
      }),
    ),
})
