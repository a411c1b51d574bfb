import { daysAgo, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { createTransfers, type TransferState } from './store-allot'
import { outletOf, storeBills } from './store-bills'

type Moved = [place: number, packetNum: number, scatteredNum: number]

const drinks: Moved[] = [
  [0, 1, 0],
  [4, 0, 12],
  [8, 0, 12],
  [10, 0, 8],
  [11, 0, 6],
]
const fruit: Moved[] = [
  [29, 0, 4.5],
  [30, 0, 3.25],
]
const oil: Moved[] = [[24, 0, 4]]

type Sample = [
  auditStatus: string,
  reason: string,
  remark: string,
  otherStation: number,
  goods: Moved[],
  /** What has become of the goods of an approved application. */
  reached?: TransferState,
]

/** The oldest first. */
const samples: Sample[] = [
  ['5', '1', '', 1, drinks, '04'],
  ['5', '4', '国庆假期备货', 2, drinks, '04'],
  ['4', '2', '重复录入', 1, oil],
  ['5', '3', '', 3, fruit, '03'],
  ['5', '1', '', 1, drinks, '02'],
  ['5', '2', '', 4, fruit, '02'],
  ['5', '4', '元旦备货', 1, drinks, '01'],
  ['3', '3', '临期商品就近调剂', 2, drinks],
  ['*', '4', '周末促销备货', 1, drinks],
  ['1', '1', '', 1, drinks],
  ['1', '2', '', 5, oil],
  ['0', '3', '', 2, fruit],
]

const billStates: Record<string, string> = {
  0: '01',
  1: '02',
  '*': '02',
  3: '03',
  4: '04',
  5: '05',
}

/** Goods that one convenience store gives to another, who decides about that, and their way. */
export function storeTransfers(chain: Chain): Handlers {
  const { store, people } = chain
  const transfers = createTransfers(chain)
  const { add, page, linesOf, move, save } = storeBills(store, {
    ...{ kind: 'DB', table: 'allotApply', org: 'crtOrgCode' },
    unfinished: { billBizType: '31301', states: '01,02,03', at: 'out' },
  })
  const approver = [people.supervisor, people.manager].map(({ staffENo }) => staffENo).join(';')
  const shops = store.warehouses.filter(({ whType }) => whType === '1')

  function lineOf([place, packetNum, scatteredNum]: Moved, index: number) {
    const { pictureInfo, pluPacketId, ...plu } = store.goods[place]!
    const packing = store.packings.find(
      (row) => row.pluId === plu.pluId && row.pluPacketId !== pluPacketId,
    )!
    return {
      ...plu,
      serialNo: index + 1,
      mainPicture: pictureInfo,
      unitName: plu.packName,
      packetId: packing.pluPacketId,
      packName: packing.packName,
      packRate: packing.packRate,
      packetNum: String(packetNum),
      scatteredNum: String(scatteredNum),
      allotNum: (packetNum * Number(packing.packRate) + scatteredNum).toFixed(plu.unitAry),
    }
  }

  samples.forEach(([auditStatus, allotReason, remark, other, goods, reached], index) => {
    const days = samples.length - index
    const [own, partner] = [shops[0]!, shops[other]!]
    const [from, to] = allotReason === '1' ? [partner, own] : [own, partner]
    const billStatus = billStates[auditStatus]
    const application = add(
      {
        ...outletOf('out', from),
        ...outletOf('in', to),
        crtOrgId: own.orgId,
        crtOrgCode: own.orgCode,
        crtOrgName: own.orgName,
        billStatus,
        auditStatus,
        allotReason,
        remark,
        approver: billStatus === '02' ? approver : '',
        approveLevel: '1',
        approvalFlowId: auditStatus === '0' ? '' : `LC${index}`,
        createTime: daysAgo(days, '10:20:00'),
        createByName: people.clerk.realname,
      },
      goods.map(lineOf),
      days,
    )
    if (reached) transfers.orderBefore(application, days - 1, reached)
  })

  /** The goods of an approved application can leave at once. */
  function decide(bill: Json, { body, user }: Call) {
    const [{ status, approveComment }] = body.allotApplyList
    const passes = status === 1
    if (passes) transfers.order(bill)
    return {
      billStatus: passes ? '05' : '03',
      auditStatus: passes ? '5' : '3',
      approvalComments: approveComment,
      auditUserName: user.realname,
      approver: '',
    }
  }

  return {
    ...transfers.handlers,
    ...under('/cstorerunapi/bc-dinventory/allotApply', {
      'POST /pageAllotApplyList': page,
      'POST /getAllotApplyPluList': linesOf,
      'POST /save': (call) => {
        const [header] = call.body.allotApply
        const state = {
          billStatus: header.billStatus ?? '01',
          auditStatus: header.auditStatus ?? '0',
        }
        return save({ ...call, body: { ...call.body, allotApply: [{ ...header, ...state }] } })
      },
      'POST /delete': save,
      'POST /approve': move('03', () => ({ billStatus: '02', auditStatus: '1', approver })),
      'POST /audit': move('1*', decide),
      'POST /cancel': move('1', () => ({ billStatus: '04', auditStatus: '4', approver: '' })),
    }),
  }
}
