import type { Ref } from 'vue'
import type { ApiResponse } from '@/config/request'
import { newRecord } from './bill'
import { useWork } from './masked'
import { numberUtil } from './number-util'

type FindPreferred = <T>(query: { orgId: number | string }) => Promise<ApiResponse<T>>

/** The warehouse of a bill, whose fields are listed: chosen, or the one that an organisation prefers. */
export function useWarehouse(find: FindPreferred, header: Ref<object>, fields: string) {
  const work = useWork()

  const take = (warehouse?: object | null) =>
    Object.assign(header.value, newRecord([[null, fields]], warehouse ?? {}))

  return {
    take,

    /** The warehouse of another organisation is gone at once, whatever the back end answers. */
    takePreferred(orgId: string) {
      take()
      return work(async () => {
        const { data } = await find<object | null>({ orgId: numberUtil.numberFixed(orgId) })
        take(data)
        return data
      }, '')
    },
  }
}
