import type { Warehouse } from '@/request'
import type { OrderTemplate } from '@/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'
import type { StockTake } from '@/service/nonfuel/orderDoods/cstorerun/stoChkStk'
import type { StockTakePlan } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPlnList'
import type { GoodsRefRow, OrgRefRow, PackingRefRow } from '@/service/nonfuel/orderDoods/ref-rows'

/** A page on which a form chooses something, and the type of what it hands back. */
export interface Picker<Picked = unknown> {
  route: string
  /** For the types only. */
  picked?: Picked
}

const picker = <Picked>(page: string): Picker<Picked> => ({
  route: `/pages/nonfuel/orderDoods/procuremgt/Reference/${page}`,
})

export interface Category {
  clsId: string
  clsCode: string
  clsName: string
}

/** Those without a type hand nothing back; goods go on to the list of the form's lines. */
export const pickers = {
  categories: picker<Category[]>('cls'),
  goods: picker('pluRef'),
  picturedGoods: picker('pluPicRef'),
  countedGoods: picker<GoodsRefRow[]>('cstorerunPluRef'),
  orderTemplate: picker<OrderTemplate>('orderTplHead'),
  organisation: picker<OrgRefRow>('mdOrg'),
  organisationOfReport: picker<OrgRefRow>('mdOrgReport'),
  packing: picker<PackingRefRow>('packing'),
  preCheck: picker('preCheck'),
  stockTake: picker<StockTake>('stoChkStk'),
  stockTakePlan: picker<StockTakePlan>('stoChkPlnList'),
  warehouse: picker<Warehouse>('stoWarehouse'),
  warehousesToCount: picker<Warehouse[]>('stoChkPlnWarehouse'),
}
