import { defineHandover, useAppContext } from '@/context'
import type { Category } from '@/service/nonfuel/orderDoods/cstoreop/orderHome'
import { useStore } from '@/store'

/** The category that somebody has chosen to see its goods. */
export const chosenCategory = defineHandover<Category>('info')

/** Asks for the categories of what the user's store may order. */
export function useCategories() {
  const { orderHome } = useAppContext().service
  const { user } = useStore()

  return async () => {
    const { data = [] } = await orderHome.getClsList({ orgCode: user.info.orgCode })
    return data
  }
}
