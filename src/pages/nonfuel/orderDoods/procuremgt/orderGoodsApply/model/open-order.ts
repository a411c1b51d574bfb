import { defineHandover, ifAny, usePageView } from '@/context'
import { toConditions } from '@/pages/nonfuel/orderDoods/model/card-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/model/load-lines'
import { service } from '@/service'
import { useStore } from '@/store'
import type { Order, OrderHeader } from './order'

export const editorPage = '/pages/nonfuel/orderDoods/procuremgt/orderGoodsApply/edit'

/** Without one, the editor starts a new order. */
export const storedOrder = defineHandover<OrderHeader>('item')

/** Goods of a cart that a new order begins with. */
export interface CartOrder {
  DetailParams: { orgCode: string; orgId: string; orgName: string }
  shoppingInfo: { pluCode: string; pluNum: number }[]
  shoppingCartIds: string
  pluCartIds: { pluCode: string; shoppingCartId: string }[]
}

export const cartOrder = defineHandover<CartOrder>('shoppIngParams')

/** The goods of a stored order. */
export const loadOrdered = ({ billNo, shardingCode, createTime }: OrderHeader) =>
  loadLines(service.orderGoodsApply.getPluList, {
    '=isGift': '0',
    billNo,
    shardingCode,
    createTime,
  })

/**
 * Opens an order: a new one of the user's store, or a stored one. Fails without anything that decides
 * what is ordered and at which price.
 */
export function useOpening(order: Order) {
  const { orderGoodsApply, CstorerunapiDpro, stoRecNote } = service
  const { user } = useStore()
  const { fail } = usePageView()

  async function takeStore() {
    const { data } = await orderGoodsApply.getPageRefTable({
      refTableCode: 'mdOrg',
      dataObj: 'orderGoodsApply',
      pageSize: 20,
      pageNo: 1,
      condition: toConditions({
        '=opr': 'OrgRightShop',
        ')level': '',
        '=id': '',
        '%code': user.info.orgCode,
        '%name': '',
        '=type': '',
      }),
    })
    const store = data?.rows?.[0]
    if (!store) return
    const { id, code, name, cityOrgCode, cityOrgName, provinceOrgCode, provinceOrgName } = store
    Object.assign(order.header, {
      orgId: id,
      orgCode: code,
      orgName: name,
      orgType: store.type,
      orgLevelCode: store.levelCode,
      cityOrgCode,
      cityOrgName,
      grpOrgCode: cityOrgCode,
      grpOrgName: cityOrgName,
      provinceOrgCode,
      provinceOrgName,
      orgAddress: store.address,
      orgContacterName: store.contacterName,
      orgContacterPhone: store.contacterPhone,
    })
  }

  /** How the store's goods are priced: as usual where the back end refuses to say. */
  const readSettings = ({ orgCode, provinceOrgCode }: OrderHeader) =>
    Promise.all([ifAny(readAccounting(orgCode)), ifAny(readCollective(provinceOrgCode))])

  async function readAccounting(orgCode: string) {
    const { data } = await orderGoodsApply.isAccOrgByCode({ orgCode })
    order.accounting = data === '1' ? 1 : 0
  }

  async function readCollective(provinceOrgCode: string) {
    const { data } = await CstorerunapiDpro.getSysOptionValue({
      optionCode: 'IS_CENTRALIZED_PROCUREMENT',
      orgCode: provinceOrgCode,
      defaultValue: '0',
    })
    order.collective = Number(data?.optionValue) === 1
  }

  /** Without a store, the order can't be saved. */
  async function readOrderingTimes({ orgCode, cityOrgCode, provinceOrgCode }: OrderHeader) {
    const store = { orgCode, cityOrgCode, provinceOrgCode }
    const { data = {} } = await ifAny(stoRecNote.queryOrderGoodsParam(store))
    const { ordTimes, currentOrdTimes, ordBgnTimeSpan = '', ordEndTimeSpan = '' } = data
    if (Number(ordTimes) && Number(currentOrdTimes) >= Number(ordTimes)) {
      Object.assign(order.header, { orgCode: '', orgId: '', orgName: '' })
      fail('已超出最大订货次数，不允许订货', 'cl-icon-close')
    } else Object.assign(order.header, { ordBgnTimeSpan, ordEndTimeSpan })
  }

  /** What the order held before stays until the stored lines are there. */
  async function readLines(stored: OrderHeader) {
    const lines = await loadOrdered(stored)
    Object.assign(order, {
      header: { ...stored, cityOrgCode: stored.grpOrgCode, objectKey: [], $state: 'MODIFIED' },
      lines: lines.map((line) => ({ ...line, $state: 'UNCHANGED' })),
      removed: [],
    })
  }

  return {
    async openNew() {
      await takeStore()
      const { header } = order
      if (header.orgCode) await Promise.all([readSettings(header), readOrderingTimes(header)])
    },

    openStored: (stored: OrderHeader, viewOnly: boolean) =>
      Promise.all([readLines(stored), viewOnly || readSettings(stored)]),
  }
}
