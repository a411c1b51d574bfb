import { daysAgo, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { outletOf, storeBills } from './store-bills'

type Moved = [place: number, packetNum: number, scatteredNum: number]

const drinks: Moved[] = [
  [0, 2, 0],
  [4, 1, 6],
  [8, 0, 12],
  [10, 1, 0],
  [11, 3, 4],
]
const fruit: Moved[] = [
  [29, 1, 2.5],
  [30, 0, 3.25],
]
const oil: Moved[] = [[24, 0, 4]]

/** State of the bill and of its audit, reason, remark, the other station, goods; the oldest first. */
const samples = [
  ['05', '5', '1', '', 1, drinks],
  ['05', '5', '4', '国庆假期备货', 2, drinks],
  ['04', '4', '2', '重复录入', 1, oil],
  ['05', '5', '3', '', 3, fruit],
  ['03', '2', '1', '', 1, oil],
  ['03', '2', '2', '', 4, drinks],
  ['03', '3', '3', '临期商品就近调剂', 2, drinks],
  ['02', '*', '4', '周末促销备货', 1, drinks],
  ['02', '1', '1', '', 1, drinks],
  ['02', '1', '2', '', 5, oil],
  ['01', '0', '3', '', 2, fruit],
] as const

/** Goods that one convenience store gives to another, and who decides about that. */
export function storeTransfers({ store, people }: Chain): Handlers {
  const { add, page, linesOf, move, save } = storeBills(store, {
    kind: 'DB',
    table: 'allotApply',
    org: 'crtOrgCode',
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

  samples.forEach(([billStatus, auditStatus, allotReason, remark, other, goods], index) => {
    const days = samples.length - index - 1
    const [own, partner] = [shops[0]!, shops[other]!]
    const [from, to] = allotReason === '1' ? [partner, own] : [own, partner]
    add(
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
  })

  function decide(bill: Json, { body, user }: Call) {
    const [{ status, approveComment }] = body.allotApplyList
    if (status === 1) store.approvedTransfers.push(bill)
    return {
      billStatus: '03',
      auditStatus: status === 1 ? '2' : '3',
      approvalComments: approveComment,
      auditUserName: user.realname,
      approver: '',
    }
  }

  return under('/cstorerunapi/bc-dinventory/allotApply', {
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
  })
}
