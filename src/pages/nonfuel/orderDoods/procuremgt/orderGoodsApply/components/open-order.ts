/*
 * Fills the shared order object, either as a new order of the user's store or from a stored header
 * and its lines. For a new order the store comes first, because the later requests take their
 * organisation codes from the header. A store that has used up its orders loses its code again.
 * The settings that pricing depends on, `accounting` and `collective`, are read in both cases.
 */
import type { RequestError } from '@/config/request'
import { useAppContext, usePageView } from '@/context'
import { copyMappedFields } from '@/pages/nonfuel/orderDoods/components/bill'
import { toConditions } from '@/pages/nonfuel/orderDoods/components/card-lines'
import { loadLines } from '@/pages/nonfuel/orderDoods/components/load-lines'
import { useWork } from '@/pages/nonfuel/orderDoods/components/masked'
import { useStore } from '@/store'
import type { Order, OrderHeader, OrderLine } from './order'

const storeFields = [
  'orgId=id,orgCode=code,orgName=name,orgType=type,orgLevelCode=levelCode',
  'cityOrgCode,cityOrgName,grpOrgCode=cityOrgCode,grpOrgName=cityOrgName',
  'provinceOrgCode,provinceOrgName',
  'orgAddress=address,orgContacterName=contacterName,orgContacterPhone=contacterPhone',
].join()

interface OrderingTimes {
  /** How many orders a store may make, if that is limited, and how many it has made. */
  ordTimes?: number | string | null
  currentOrdTimes?: number | string | null
  ordBgnTimeSpan?: string
  ordEndTimeSpan?: string
}

/** Opens an order: a new one of the user's store, or a stored one. */
export function useOpening(order: Order) {
  const { orderGoodsApply, CstorerunapiDpro, stoRecNote } = useAppContext().service
  const { user } = useStore()
  const { showToast } = usePageView()
  const work = useWork()

  const refuse = (message: string) => showToast({ message, icon: 'cl-icon-close' })
  const tell = ({ msg }: RequestError) => refuse(msg)

  async function takeStore() {
    const { data } = await orderGoodsApply.getPageRefTable<{ rows?: object[] } | null>({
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
    // The first row counts. Without one the header keeps its empty `orgCode`, and `openNew` asks
    // nothing further.
    const store = data?.rows?.[0]
    if (store) copyMappedFields(order.header, store, storeFields)
  }

  async function readAccounting() {
    const { orgCode } = order.header
    const { data } = await orderGoodsApply.isAccOrgByCode<string>({ orgCode })
    order.accounting = data === '1' ? 1 : 0
  }

  async function readCollective() {
    const { data } = await CstorerunapiDpro.getSysOptionValue<{ optionValue?: string } | null>({
      optionCode: 'IS_CENTRALIZED_PROCUREMENT',
      orgCode: order.header.provinceOrgCode,
      defaultValue: '0',
    })
    order.collective = data?.optionValue === '1'
  }

  // Each request has its own catch, so when one fails its message is shown, its setting keeps the
  // former value and the other is still read.
  const readSettings = () =>
    Promise.all([readAccounting().catch(tell), readCollective().catch(tell)])

  /** Without a store, the order can't be saved. */
  async function readOrderingTimes() {
    const { header } = order
    const { orgCode, cityOrgCode, provinceOrgCode } = header
    try {
      const { data } = await stoRecNote.queryOrderGoodsParam<OrderingTimes | null>({
        orgCode,
        cityOrgCode,
        provinceOrgCode,
      })
      const { ordTimes, currentOrdTimes, ordBgnTimeSpan, ordEndTimeSpan } = data ?? {}
      // An `ordTimes` of 0, null or "" means no limit. With a limit of 3, a store that has made 2
      // orders passes and one that has made 3 is refused.
      if (Number(ordTimes) && Number(currentOrdTimes) >= Number(ordTimes)) {
        Object.assign(header, { orgCode: '', orgId: '', orgName: '' })
        refuse('已超出最大订货次数，不允许订货')
      } else Object.assign(header, { ordBgnTimeSpan, ordEndTimeSpan })
    } catch (error) {
      // A limit that couldn't be read blocks the order as well, instead of passing for no limit.
      header.orgCode = ''
      tell(error as RequestError)
    }
  }

  return {
    openNew: () =>
      work(async () => {
        await takeStore()
        // These can run side by side: the settings requests take their codes from the header
        // before `readOrderingTimes` gets an answer and perhaps empties them.
        if (order.header.orgCode) await Promise.all([readSettings(), readOrderingTimes()])
      }),

    async openStored(stored: OrderHeader) {
      // Lines and removed lines are emptied at once, so nothing of an earlier order stays while
      // the stored lines load.
      Object.assign(order, {
        header: { ...stored, objectKey: [], $state: 'MODIFIED' },
        lines: [],
        removed: [],
      })
      // Not awaited, so the lines may arrive before the settings do.
      void readSettings()
      await work(async () => {
        const { billNo, shardingCode, createTime } = stored
        const lines = await loadLines<OrderLine>(orderGoodsApply.getPluList, {
          '=isGift': '0',
          billNo,
          shardingCode,
          createTime,
        })
        // `isChanged` in the saving code counts any other state as an edit.
        order.lines = lines.map((line) => ({ ...line, $state: 'UNCHANGED' }))
      })
    },
  }
}
