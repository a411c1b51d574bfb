import { useAppContext } from '@/context'
import { useStore } from '@/store'

export interface Category {
  id: string
  clsCode: string
  clsName: string
  clsLevel: string
  isLast: string
  children?: Category[]
}

/** Asks for the categories of what the user's store may order. */
export function useCategories() {
  const { orderHome } = useAppContext().service
  const { user } = useStore()

  return async () => {
    const { orgCode } = user.info
    const { data } = await orderHome.getClsList<Category[] | null>({ orgCode })
    return data ?? []
  }
}

/** Goods that a store may order. */
export interface CatalogueGoods {
  pluId: string
  pluCode: string
  pluName: string
  /** A stored picture. */
  pluPic?: string | null
  salPrice?: string | null
  /** The least that can be ordered. */
  purMoq?: string | null
  packName?: string | null
  /** "1": they can be sent back, "0": they can't. */
  isPurRtn?: string | null
}
