import { useAppContext } from '@/context'
import { useStore } from '@/store'

/** Asks for the categories of what the user's store may order. */
export function useCategories() {
  const { orderHome } = useAppContext().service
  const { user } = useStore()

  return async () => {
    const { data = [] } = await orderHome.getClsList({ orgCode: user.info.orgCode })
    return data
  }
}
