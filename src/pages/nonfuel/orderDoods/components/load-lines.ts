import type { Endpoint } from '@/config/service'
import { toConditions } from './card-lines'

/** All lines of a stored bill, which these fields name. */
export async function loadLines<Line>(method: Endpoint, bill: object): Promise<Line[]> {
  const { data } = await method<{ rows?: Line[] } | null>({
    pageSize: -1,
    pageNo: 1,
    condition: toConditions(bill),
  })
  return data?.rows ?? []
}
