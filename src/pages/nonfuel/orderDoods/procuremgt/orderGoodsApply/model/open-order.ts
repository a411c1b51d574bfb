import { defineHandover, usePageView } from '@/context'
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

/** Opens an order: a new one of the user's store, or a stored one. */
export function useOpening(order: Order) {
  const { orderGoodsApply, CstorerunapiDpro, stoRecNote } = service
  const { user } = useStore()
  const view = usePageView()

  const fail = (reason: unknown) => view.fail(reason, 'cl-icon-close')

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
      ...{ orgId: id, orgCode: code, orgName: name },
      ...{ orgType: store.type, orgLevelCode: store.levelCode },
      ...{ cityOrgCode, cityOrgName, grpOrgCode: cityOrgCode, grpOrgName: cityOrgName },
      ...{ provinceOrgCode, provinceOrgName },
      orgAddress: store.address,
      orgContacterName: store.contacterName,
      orgContacterPhone: store.contacterPhone,
    })
  }

  async function readAccounting() {
    const { orgCode } = order.header
    const { data } = await orderGoodsApply.isAccOrgByCode({ orgCode })
    order.accounting = data === '1' ? 1 : 0
  }

  async function readCollective() {
    const { data } = await CstorerunapiDpro.getSysOptionValue({
      optionCode: 'IS_CENTRALIZED_PROCUREMENT',
      orgCode: order.header.provinceOrgCode,
      defaultValue: '0',
    })
    order.collective = Number(data?.optionValue) === 1
  }

  const readSettings = () =>
    Promise.all([readAccounting().catch(fail), readCollective().catch(fail)])

  /** Without a store, the order can't be saved. */
  async function readOrderingTimes() {
    const { header } = order
    const { orgCode, cityOrgCode, provinceOrgCode } = header
    const store = { orgCode, cityOrgCode, provinceOrgCode }
    try {
      const { data = {} } = await stoRecNote.queryOrderGoodsParam(store)
      const { ordTimes, currentOrdTimes, ordBgnTimeSpan, ordEndTimeSpan } = data
      if (Number(ordTimes) && Number(currentOrdTimes) >= Number(ordTimes)) {
        Object.assign(header, { orgCode: '', orgId: '', orgName: '' })
        fail('已超出最大订货次数，不允许订货')
      } else Object.assign(header, { ordBgnTimeSpan, ordEndTimeSpan })
    } catch (error) {
      header.orgCode = ''
      fail(error)
    }
  }

  return {
    async openNew() {
      await takeStore()
      if (order.header.orgCode) await Promise.all([readSettings(), readOrderingTimes()])
    },

    /** What the order held before stays until the stored lines are there. */
    async openStored(stored: OrderHeader) {
      const { billNo, shardingCode, createTime, grpOrgCode } = stored
      const lines = await loadLines(orderGoodsApply.getPluList, {
        '=isGift': '0',
        billNo,
        shardingCode,
        createTime,
      })
      Object.assign(order, {
        header: { ...stored, cityOrgCode: grpOrgCode, objectKey: [], $state: 'MODIFIED' },
        lines: lines.map((line) => ({ ...line, $state: 'UNCHANGED' })),
        removed: [],
      })
      void readSettings()
    },
  }
}
