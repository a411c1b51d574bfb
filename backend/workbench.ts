import { daysAgo, ok, type Handlers } from './answers'
import type { Chain } from './data/chain'

/** The figures on the workbench. */
export function workbench({ organisation, organisations }: Chain): Handlers {
  return {
    'POST /bizanalysisapi/ds-datasrv/home/fat-sevenDay': ({ body }) => {
      const org = organisation(body.code)!
      const stations = organisations.filter(
        ({ type, code }) => type === '80' && code.startsWith(org.code),
      )
      return ok(
        Array.from({ length: 7 }, (_, index) => {
          const productQty = Number((stations.length * (21 + ((index * 37) % 11) / 2)).toFixed(2))
          return {
            businessDay: daysAgo(index + 1).slice(0, 10),
            productQty,
            receivedAmount: Number((productQty * 8460).toFixed(2)),
          }
        }),
      )
    },
  }
}
