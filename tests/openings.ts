import type { Json } from '../backend/answers'
import type { App } from './harness'

/** Records as the back end has them, unlike what the app makes of them. */
const records = new WeakSet<object>()
const record = <Row extends object>(row: Row) => records.add(row) && row

/** For JSON: records without anything but ids, as a bare list gives them. */
export const onlyIds = (_name: string, value: object) =>
  records.has(value)
    ? Object.fromEntries(Object.entries(value).filter(([name]) => /id$/i.test(name)))
    : value

const at = (folder: string, pages: Record<string, object>) =>
  Object.fromEntries(Object.entries(pages).map(([page, query]) => [`${folder}/${page}`, query]))

/**
 * What the app opens its pages with: records of the sample, as its lists show them, and what decides
 * how a page looks.
 */
export async function openingsOf(app: App): Promise<Record<string, object>> {
  const ask = app.asking('manager')

  /** The first row of a list. */
  async function row(list: string, query: object = {}): Promise<Json> {
    const first = { pageNo: 1, pageSize: 1, size: 1, condition: [], data: {} }
    const { data } = await ask(`POST ${list}`, { ...first, ...query })
    const [found] = data.rows ?? data.list ?? data
    if (!found) throw new Error(`The sample has no record in ${list}`)
    return record(found)
  }

  return {
    ...(await devicePages()),
    ...(await stationPages()),
    ...(await storePages()),
    ...(await supervisionPages()),
    ...(await deliveryPages()),
  }

  async function devicePages() {
    const api = '/devicemgtapi/bc-device'
    const repairOrder = await row(`${api}/repair/repairManage/repairOrder/listOrders`)
    const workTicket = await row(`${api}/task/ticketOrder/queryTicketOrder`)
    const inspection = await row(`${api}//operate/devShiftCheck/listShiftChecks`)
    const { numberCode } = inspection
    const device = await row(`${api}/equipment/equipmentAccount/listEquipments`)
    return at('device', {
      'integrity/detailContent': {
        funcKey: 'rectify',
        inspectionProblem: await row(`${api}//operate/devShiftDetail/listShiftDetails`, {
          data: { numberCode },
        }),
      },
      'integrity/detailList': { funcKey: 'submit', inspection },
      'integrity/inspect': { funcKey: 'day' },
      'integrity/inspectOther': { funcKey: 'other' },
      'integrity/list': { funcKey: 'submit' },
      'inventory/downloadDetail': {
        checkPlan: await row(`${api}/app/checkInventory/phonecheckplandownload`, {
          data: { departCode: 'S-51-01-001' },
        }),
      },
      'inventory/scan': { funcKey: 'scan' },
      'prevent/detail': {
        funcKey: 'service',
        reminder: await row(`${api}/operate/maintain/devServiceRemind/listDevServiceReminds`),
      },
      'prevent/list': { funcKey: 'service' },
      'repair/detail': { funcKey: 'start', operateKey: 'modify', repairOrder },
      'repair/deviceDetail': { funcKey: 'apply', orderDevice: { device, accessories: [] } },
      'repair/list': { funcKey: 'plan' },
      'repair/scheduledDetail': { type: 'edit', repairOrder },
      'task/close': { funcKey: 'cancelAndClose', workTicket },
      'task/detail': { funcKey: 'draft', workTicket },
      'task/list': { funcKey: 'cancelAndClose' },
    })
  }

  /** Fuel, prices, cash, members, risks and what else a station's office has. */
  async function stationPages() {
    const api = '/generalmgtapi/bc-stationop'
    const prices = '/fuelsalesapi/bc-product'
    const oilPrices = await row(`${prices}/fuelChangePriceApply/page`)
    const gasPrices = await row(`${prices}/gasChangePriceApply/page`)
    const packet = await row(`${api}/packagent/page`)
    const deposit = await row(`${api}/bankDeposites/page`)
    const { stationCode, businessDay } = await row(`${api}/endDayManage/pageEndDay`, {
      data: { orgList: [{ orgCode: 'S-51-01-001' }] },
    })
    const application = async (...applyTypeList: string[]) => {
      const data = {
        applyTypeList,
        receiptStatus: '',
        stationCode: [],
        startTime: '',
        endTime: '9',
      }
      const { receiptNo, receiptStatus } = await row(`${api}/fuelApplication/page`, { data })
      return { receiptNo, receiptStatus }
    }
    const risks = '/riskmgtapi/bc-riskmgt'
    const { auditNo, auditType, listType, auditStatus } = await row(
      `${risks}/nameListAudit/pageNameListAudit`,
      { data: { listType: 2, contents: '', auditStatus: '' } },
    )
    const result = {
      mgt: 'bc-finventory',
      filePath: 'fuelrun',
      bucketName: 'vudez-bc-finventory-pre',
      limitSize: 5,
      limit: 5,
      voucherNo: 'XY1',
      qrCodeId: 'QR1',
      extend: { title: '卸油单附件', orgCode: 'S-51-01-001' },
    }
    return {
      ...at('riskmgt', {
        'examine/details': { id: '20270100' },
        'nameReview/details': { auditNo, auditType, listType, auditStatus },
        'nameReview/reviewRemark': { auditNos: auditNo, operationType: 'process' },
        'namelist/details': {
          entry: await row(`${risks}/rs/namelist/currentNamelist`, {
            data: { namelistType: 'BL01', namelistValue: '' },
          }),
        },
        'namelist/nameDesc': { typeCode: 'BL01' },
      }),
      ...at('fuelrun/fuelApplication', {
        DailyTank: await application('21'),
        TransferOutbound: await application('1'),
        application: await application('51', '52', '53'),
        consumption: await application('61', '62', '63'),
        details: await application('3'),
        engineering: await application('22'),
        ureadetails: await application('71', '72'),
      }),
      ...at('fuelsalesmgt/changePrice', {
        addCommodity: { id: '4401' },
        detailsPricesTRQ: await row(`${prices}/gasChangePriceReceipt/page`),
        detailsPricesYP: await row(`${prices}/fuelChangePriceReceipt/page`),
        priceDetails: { id: oilPrices.id },
        priceDetailsTRQ: { id: gasPrices.id },
      }),
      ...at('generalmgt', {
        'endDayManage/difference': { stationCode, businessDay },
        'packetDepositApply/bankDeposites/details': { id: deposit.id },
        'packetDepositApply/packagent/details': { id: packet.id },
        'packetDepositApprove/bankDeposites/details': { id: deposit.id },
        'packetDepositApprove/packagent/details': { id: packet.id },
      }),
      'common/uploadFile': { result },
      'home/operatingManual/myVideo': { objectKey: 'perm/public/video/日结的步骤.mp4' },
      'marktmgt/activitymgt/info': { id: '88002' },
      'membermgt/inquiry/detail': { id: '8105' },
      'sysmgt/message/detail': { id: '905099' },
    }
  }

  async function storePages() {
    const stock = '/cstorerunapi/bc-dinventory'
    const counts = '/cstorerunapi/bc-dinvtcount'
    const returns = '/cstoreopapi/bc-procure/orderRtnPlat'
    /** The list of a bill's goods, as somebody sees it who may not change them. */
    const lines = async (list: string, billNo: string) => ({
      lines: [await row(list, { condition: [{ field: 'billNo', value: billNo }] })],
      viewOnly: true,
    })
    const note = await row('/procuremgtapi/bc-procure/stoRecNote/pageStoRecNoteList')
    const returned = await row(`${returns}/pageOrderRtnPlatList`)
    const audited = await row(`${returns}/pageOrderRtnPlatAuditList`)
    const applied = await row(`${stock}/allotApply/pageAllotApplyList`)
    const sent = await row(`${stock}/allotOutStk/pageAllotOutStkList`)
    const received = await row(`${stock}/allotInStk/pageAllotInStkList`)
    const damage = await row(`${stock}/stkDamage/pageDamageList`)
    const plan = await row(`${counts}/stoChkPln/pageStoChkPlnList`)
    const stockTake = await row(`${counts}/stoChkStk/pageStoChkStkList`)
    const count = await row(`${counts}/stoChkStkRslt/pageStoChkStkRsltList`)
    return {
      ...at('nonfuel/orderDoods', {
        'cstoreop/orderRtnPlat/edit': { row: returned },
        'cstoreop/orderRtnPlat/returnList': {
          returnLines: await lines(`${returns}/getPluList`, returned.orderRtnNo),
        },
        'cstoreop/orderRtnPlatAudit/edit': { row: audited },
        'cstoreop/orderRtnPlatAudit/returnAuditList': {
          auditedLines: await lines(`${returns}/getPluList`, audited.orderRtnNo),
        },
        'cstorerun/allotApply/edit': { item: applied },
        'cstorerun/allotApply/returnListAllotApply': {
          applicationLines: await lines(`${stock}/allotApply/getAllotApplyPluList`, applied.billNo),
        },
        'cstorerun/allotApplyApprove/edit': { item: applied },
        'cstorerun/allotApplyApprove/returnListAllotApplyApprove': {
          masterData: applied,
        },
        'cstorerun/allotInStk/edit': { row: received },
        'cstorerun/allotInStk/returnListAllotlnStk': {
          receivedLines: await lines(`${stock}/allotInStk/getAllotInStkPluList`, received.billNo),
        },
        'cstorerun/allotOutStk/edit': { row: sent },
        'cstorerun/allotOutStk/returnListAllotOutStk': {
          sentLines: await lines(`${stock}/allotOutStk/getAllotOutStkPluList`, sent.billNo),
        },
        'cstorerun/stkDamage/returnStkDamageList': {
          damageLines: await lines(`${stock}/stkDamage/getDamagePluList`, damage.billNo),
        },
        'cstorerun/stkDamage/stkDamageGovern': { row: damage },
        'cstorerun/stkDamageAudit/returnStkDamageAuditList': { masterData: damage },
        'cstorerun/stkDamageAudit/viewStkDamageAudit': { row: damage },
        'cstorerun/stoChkPln/edit': { stoChkPln: { plan, stored: plan } },
        'cstorerun/stoChkPln/returnList': {
          ranges: {
            goods: (await lines(`${counts}/stoChkPln/getPluList`, plan.billNo)).lines,
            viewOnly: true,
          },
        },
        'cstorerun/stoChkStk/edit': { stoChkStk: { stockTake, stored: stockTake } },
        'cstorerun/stoChkStkRslt/returnListAllotOutStk': {
          count: { count, ...(await lines(`${counts}/stoChkStkRslt/getPluList`, count.billNo)) },
          isEdit: false,
        },
        'procuremgt/orderGoodsApply/edit': { isEdit: true },
        'procuremgt/stoRecNote/viewstoRecNote': { row: note },
        'procuremgt/stoRecOrg/edit': { ...note, receiptBillNo: note.billNo },
      }),
      'nonfuel/displayManagement/displaytask/displayRecord': { displaytaskid: '7701' },
      'nonfuel/displayManagement/displaytask/tocomplete': { num: '7701', item: 0 },
    }
  }

  async function supervisionPages() {
    const api = '/dryopapi/supopsrv/mgta'
    const { visits, photoVisits } = app.backend.chain.supervision
    const judged = visits.find(({ items }) => items.some(({ issues }) => issues.length))!
    const { planItemId, issues } = judged.items.find((item) => item.issues.length)!
    const [photos] = photoVisits
    const policy = await row(`${api}/policy/feedbackPage`, { received: 0 })
    const warning = await row(`${api}/illegal/warnPage`, { feedbackStatus: 0 })
    const notice = await row(`${api}/plan-action/mingchaPage`, { receiveStatus: 0 })
    const goods = await row(`${api}/alertcoop/alert-page`, { status: '1' })
    const purchase = await row(`${api}/purchasePlan/page`, { status: '1' })
    const sales = await row(`${api}/salesPlan/page`, { status: '1' })
    const question = await row(`${api}/feedback/page`, { status: '2' })
    const reform = await row(`${api}/reform/page`, {
      reformStatusList: [1, 2, 3, 4, 5].map((code) => `SV_REFORM_STATUS-${code}`),
    })
    const scores = '/procuremgtapi/bc-procurescm/cmbAppraiseScore'
    const sheet = await row(`${scores}/pageQuery`, { params: { flag: 0 } })
    const { sheetId, mode } = sheet
    const supplier = await row(`${scores}/get`, { params: { sheetId } })
    const { supplierId, supplierName } = supplier
    return {
      ...at('nonfuel/supplyChainCollaboration', {
        'InvestmentEvaluation/goodsEvaluation': {
          sheetId,
          mode,
          supplierId,
          barcode: supplier.items2[0].barcode,
          isShowBtn: true,
        },
        'InvestmentEvaluation/venderEvaluation': {
          params: { ...sheet, supplierId, supplierName, isShowBtn: true },
        },
        'newProductSubmission/details': {
          item: await row('/dryopapi/bc-dproddp/coPluPlan/appSearch'),
        },
      }),
      ...at('nonfuel/supervisoryManagement', {
        'ItemWarning/detail': { id: goods.id, status: goods.status },
        'acceptance/detail': { id: reform.id },
        'aiSupervisor/details': { action: judged.id, planItemId },
        'aiSupervisor/entry': { id: photos!.actionId, status: photos!.status },
        'aiSupervisor/report': { action: photoVisits[2]!.actionId },
        'forewarning/detail': { policyUserId: warning.id, status: '0' },
        'orderAssistance/detail': { noticeId: notice.id, status: 0 },
        'perceptive/detail': { noticeId: notice.id, status: 0 },
        'policy/detail': { policyUserId: policy.id, status: '0' },
        'purchasingPlan/detail': { detailId: purchase.id, name: purchase.name },
        'question/signor': { id: question.id },
        'reform/acce': { id: reform.id },
        'reform/appeal': { id: reform.id },
        'reform/reform': { id: reform.id },
        'salesWarning/detail': { detailId: sales.id, name: sales.name },
        'supervisor/clockin': { actionId: visits[0]!.id, status: visits[0]!.status },
        'supervisor/details': { action: judged.id, planItemId },
        'supervisor/enter': {
          actionId: judged.id,
          planItemId,
          issueDetailId: issues[0]!.id,
        },
        'supervisor/entry': { id: judged.id, status: judged.status },
        'supervisor/report': { action: judged.id },
      }),
    }
  }

  async function deliveryPages() {
    const api = '/shrinkmgtapi/bc-shrinkage/selossApp'
    const { depots } = app.backend.chain.deliveries
    const { trips, fuelReports } = app.backend.chain.seals
    const { plans: stops } = trips.find(({ sealings }) => sealings[1])!
    const plan = record(stops[0]!)
    const { ordId, stationCode, truckId, deliveryDate } = plan
    const { deliveryNo, oilCode } = plan.list[0]!
    const trip = {
      planOrdIds: stops.map((stop) => stop.ordId).join(','),
      dlyOrdId: deliveryNo,
      taskNumber: 1,
      truckId,
      trip: plan.trip,
      deliveryDate,
      useSystem: '1',
    }
    const onThatDay = { data: { deliveryDate: deliveryDate.slice(0, 10), sealNumber: '' } }
    const period = {
      orgNo: 'S-51',
      isConfirm: 'N',
      oilCode: '',
      storageCode: '',
      startTimeHorizon: '',
      endTimeHorizon: '9',
    }
    return at('shrinkmgt', {
      'common/billStatus/index': { ordId },
      'common/comment/index': { item: { roleType: '1', obj: plan } },
      'common/detail/index': { plan },
      'depot/appearanceError/index': { type: 'errorReport', ordId, deliveryNo },
      'depot/dailyCheckLoss/reasonSubmit': {
        loss: await row(`${api}/dailyReason/page`, { data: period }),
      },
      'depot/depotDensityConfirm/index': { id: '71001', active: 'notHandle' },
      'depot/depotDensityError/report/index': { ordId, deliveryNo },
      'depot/depotMeasure/detail/index': {
        ...(await row(`${api}/lotbstoragecalculate/list`, {
          data: { noticeState: '0', deliveryDay: '', storageCode: depots[0]!.code },
        })),
        type: 'unfinish',
      },
      'depot/depotSeal/detail/index': { trip },
      'depot/depotSeal/reject/index': {
        rejectedSeals: { ...trip, sealNumbers: [] },
      },
      'depot/depotSeal/sealing/index': { trip },
      'depot/grantSeal/oilStoreGrantSealDetail': { trip },
      'depot/monthlyCheckLoss/reasonSubmit': {
        loss: await row(`${api}/monthReason/page`, { data: period }),
      },
      'depot/querySeal/querySealDetail': {
        seal: await row(`${api}/lotbselossstationsealing/queryDepotLeadSealList`, onThatDay),
      },
      'depot/sealError/index': { name: 'density' },
      'depot/sealError/manage/index': { type: 'errorReport', moduleType: 'seal', ordId },
      'depot/stationDensityError/submit/index': {
        densityErrorTest: {
          densityOrAppearance: 'density',
          resultObj: [{ id: fuelReports[0]!.id }],
        },
      },
      'driver/sceneConfirm/index': {
        ordId,
        deliveryNo,
        oilCode,
        stationCode,
      },
      'driver/unload/index': { ordId },
      'station/unload/index': { ordId },
    })
  }
}
