import {
  daysAgo,
  fail,
  meets,
  ok,
  paged,
  under,
  type Call,
  type Handlers,
  type Json,
} from './answers'
import type { Chain } from './data/chain'
import { sum, totalsOf } from './store-receipts'

/** Goods that the convenience stores want to send back, and who decides about that. */
export function storeReturns({ store, people }: Chain): Handlers {
  const approver = [people.supervisor, people.manager].map(({ staffENo }) => staffENo).join(';')
  const [warehouse] = store.warehouses
  const bills: Json[] = []
  const lines: Json[] = []
  let lastId = 70000

  function keepLine(line: Json) {
    const { inInvPrice } = store.goods.find(({ pluId }) => pluId === line.pluId)!
    const prices = { purTaxesCode: 'J13', purRtnInPrice: inInvPrice }
    lines.push({ ...line, ...prices, orderRtnPlatPluId: String(++lastId) })
  }

  function addSample(approvalStatus: string, rtnReason: string, goods: [number, number][]) {
    const orderRtnNo = store.billNo('TH', bills.length)
    for (const [place, count] of goods) {
      const { pictureInfo, ...plu } = store.goods[place]!
      keepLine({
        ...plu,
        orderRtnNo,
        picture: pictureInfo,
        unitName: plu.packName,
        packetId: plu.pluPacketId,
        packetNum: count,
        auditPacketNum: count,
        scatteredNum: 0,
        auditScatteredNum: 0,
        rtnNum: count.toFixed(4),
        auditOrderNum: count.toFixed(4),
        rtnReason,
      })
    }
    bills.push({
      orderRtnId: String(++lastId),
      orderRtnNo,
      approvalStatus,
      rtnReason,
      rtnOrgId: warehouse!.orgId,
      rtnOrgCode: warehouse!.orgCode,
      rtnOrgName: warehouse!.orgName,
      rtnWhId: warehouse!.whId,
      rtnWhCode: warehouse!.whCode,
      rtnWhName: warehouse!.whName,
      rtnTermNum: goods.length,
      rtnNum: goods.reduce((total, [, count]) => total + count, 0),
      approver: '03'.includes(approvalStatus) ? null : approver,
      approvedByName: '235'.includes(approvalStatus) ? people.manager.realname : null,
      applyDate: daysAgo(bills.length),
      remark: '',
      version: '1',
    })
  }

  addSample('0', '2', [
    [13, 6],
    [19, 3],
  ])
  addSample('1', '1', [
    [4, 12],
    [16, 5],
    [0, 8],
  ])
  addSample('1', '2', [[18, 60]])
  addSample('2', '1', [[21, 2]])
  addSample('3', '3', [[24, 1]])
  addSample('5', '1', [[9, 15]])

  const linesOf = (orderRtnNo: string) => lines.filter((line) => line.orderRtnNo === orderRtnNo)

  function find(orderRtnNo: string): Json {
    const bill = bills.find((row) => row.orderRtnNo === orderRtnNo)
    if (!bill) throw fail('B_B05_002001', '退货申请不存在')
    return bill
  }

  const page = (rows: Json[], { body, org }: Call) =>
    ok(
      paged(
        rows.filter((row) => row.rtnOrgCode.startsWith(org.code) && meets(row, body.condition)),
        body,
      ),
    )

  /** Moves the bills of a request to another state. */
  const move =
    (approvalStatus: string, fields = {}) =>
    ({ body }: Call) => {
      for (const { orderRtnNo } of body.orderRtnList)
        Object.assign(find(orderRtnNo), { approvalStatus, ...fields })
      return ok()
    }

  function save({ body, user }: Call) {
    const [{ $state, ...header }] = body.orderRtnPlat
    const orderRtnNo = $state === 'ADDED' ? store.billNo('TH') : header.orderRtnNo
    if ($state === 'ADDED') {
      const made = { orderRtnId: String(++lastId), applyDate: daysAgo(0), version: '1' }
      bills.unshift({ ...header, ...made, applyUserName: user.realname, orderRtnNo })
    } else Object.assign(find(orderRtnNo), header)
    for (const { $state: state, ...line } of body.orderRtnPlatPlu) {
      const place = lines.findIndex((row) => row.orderRtnPlatPluId === line.orderRtnPlatPluId)
      if (state === 'ADDED') keepLine({ ...line, orderRtnNo })
      else if (state === 'DELETED') lines.splice(place, 1)
      else lines[place] = line
    }
    return ok()
  }

  function audit(call: Call) {
    const passed = call.body.approvalStatus === '1'
    return move(passed ? '2' : '3', {
      approvedByName: call.user.realname,
      approvalComments: call.body.approvalComments,
    })(call)
  }

  return {
    ...under('/cstoreopapi/bc-procure/orderRtnPlat', {
      'POST /pageOrderRtnPlatList': (call) => page(bills, call),
      'POST /pageOrderRtnPlatAuditList': (call) =>
        page(
          bills.filter(({ approvalStatus }) => !'03'.includes(approvalStatus)),
          call,
        ),
      'POST /getPluList': ({ body }) => ok({ rows: linesOf(body.condition[0].value) }),
      'POST /save': save,
      'POST /delete': ({ body }) => {
        bills.splice(bills.indexOf(find(body.orderRtnPlat[0].orderRtnNo)), 1)
        return ok()
      },
      'POST /approve': move('1', { approver }),
      'POST /unSubmit': move('0', { approver: null }),
      'POST /saveAudit': save,
      /** Approves at once, unless so much goes back that the approver should think again. */
      'POST /checkRtnRate': (call) => {
        const [{ orderRtnNo }] = call.body.orderRtnList
        const count = sum(linesOf(orderRtnNo), 'auditOrderNum')
        return count > 50
          ? ok([{ billNo: orderRtnNo, msg: '退货率超过5%，是否继续？' }])
          : audit(call)
      },
      'POST /audit': audit,
      'POST /convertBill': (call) => {
        for (const { orderRtnNo } of call.body.orderRtnList)
          for (const { pluId, auditOrderNum } of linesOf(orderRtnNo))
            store.stock.move(find(orderRtnNo).rtnWhId, pluId, -auditOrderNum)
        return move('5')(call)
      },
    }),
    'POST /cstoreopapi/bc-procure/common/calDrcTotal': ({ body }) => {
      const { purInPrice, disInPrice, inPrice, totalNum } = body
      if (!purInPrice) return ok(totalsOf(totalNum, inPrice))
      const [pur, dis] = [totalsOf(totalNum, purInPrice), totalsOf(totalNum, disInPrice)]
      return ok({
        purInTotal: pur.inTotal,
        purExTotal: pur.exTotal,
        disInTotal: dis.inTotal,
        disExTotal: dis.exTotal,
      })
    },
  }
}
