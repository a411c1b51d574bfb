import { menuOf } from '../backend/data/menus'
import { openToAll, pageRecords } from '../src/config/page-table'
import { expect, ok, test } from './harness'

/** What the app opens these pages with: at least the ids, and what decides how they look. */
const openings: Record<string, object> = {
  'device/integrity/detailContent': { funcKey: 'rectify', inspectionProblem: { id: '1' } },
  'device/integrity/detailList': { funcKey: 'submit', inspection: { numberCode: '1' } },
  'device/integrity/inspect': { funcKey: 'day' },
  'device/integrity/inspectOther': { funcKey: 'other' },
  'device/integrity/list': { funcKey: 'submit' },
  'device/inventory/downloadDetail': { checkPlan: { id: '1' } },
  'device/inventory/scan': { funcKey: 'scan' },
  'device/prevent/detail': { funcKey: 'service', reminder: { id: '1' } },
  'device/prevent/list': { funcKey: 'service' },
  'device/repair/detail': { funcKey: 'start', operateKey: 'modify', repairOrder: { id: '1' } },
  'device/repair/deviceDetail': { funcKey: 'apply', orderDevice: { device: {}, accessories: [] } },
  'device/repair/list': { funcKey: 'plan' },
  'device/repair/scheduledDetail': { type: 'edit', repairOrder: { id: '1' } },
  'device/task/close': { funcKey: 'cancelAndClose', workTicket: { id: '1' } },
  'device/task/detail': { funcKey: 'draft', workTicket: { id: '1' } },
  'device/task/list': { funcKey: 'cancelAndClose' },
  'fuelsalesmgt/changePrice/addCommodity': { id: '4401' },
  'fuelsalesmgt/changePrice/priceDetails': { id: '672' },
  'fuelsalesmgt/changePrice/priceDetailsTRQ': { id: '678' },
  'generalmgt/packetDepositApply/bankDeposites/details': { id: '5124' },
  'generalmgt/packetDepositApply/packagent/details': { id: '5101' },
  'generalmgt/packetDepositApprove/bankDeposites/details': { id: '5124' },
  'generalmgt/packetDepositApprove/packagent/details': { id: '5101' },
  'marktmgt/activitymgt/info': { id: '88002' },
  'membermgt/inquiry/detail': { id: '8105' },
  'nonfuel/displayManagement/displaytask/displayRecord': { displaytaskid: '7701' },
  'nonfuel/displayManagement/displaytask/tocomplete': { num: '7701', item: 0 },
  'nonfuel/orderDoods/cstoreop/orderRtnPlat/edit': { flag: true },
  'nonfuel/orderDoods/cstoreop/orderRtnPlatAudit/edit': { row: { id: '1' } },
  'nonfuel/orderDoods/cstorerun/allotApply/edit': { item: { id: '1' } },
  'nonfuel/orderDoods/cstorerun/allotApplyApprove/returnListAllotApplyApprove': {
    masterData: { id: '1' },
  },
  'nonfuel/orderDoods/cstorerun/allotInStk/edit': { row: { id: '1' } },
  'nonfuel/orderDoods/cstorerun/allotOutStk/edit': { row: { id: '1' } },
  'nonfuel/orderDoods/cstorerun/stkDamage/stkDamageGovern': { flag: true },
  'nonfuel/orderDoods/cstorerun/stkDamageAudit/returnStkDamageAuditList': {
    masterData: { id: '1' },
  },
  'nonfuel/orderDoods/cstorerun/stkDamageAudit/viewStkDamageAudit': { row: { id: '1' } },
  'nonfuel/orderDoods/cstorerun/stoChkPln/edit': { stoChkPln: { id: '1' } },
  'nonfuel/orderDoods/cstorerun/stoChkStk/edit': { stoChkStk: { id: '1' } },
  'nonfuel/orderDoods/procuremgt/orderGoodsApply/edit': { isEdit: true },
  'nonfuel/orderDoods/procuremgt/stoRecNote/viewstoRecNote': { row: { id: '1' } },
  'nonfuel/supervisoryManagement/acceptance/detail': { id: '90234' },
  'nonfuel/supervisoryManagement/question/signor': { id: '90240' },
  'nonfuel/supervisoryManagement/reform/appeal': { id: '90224' },
  'nonfuel/supplyChainCollaboration/InvestmentEvaluation/venderEvaluation': {
    params: { sheetId: '1', supplierId: '1' },
  },
  'nonfuel/supplyChainCollaboration/newProductSubmission/details': { item: { id: '1' } },
  'riskmgt/examine/details': { id: '20270100' },
  'riskmgt/nameReview/details': { auditNo: 'FH202706', auditType: 1, listType: 2, auditStatus: 1 },
  'riskmgt/nameReview/reviewRemark': { auditNos: 'FH202706', operationType: 'process' },
  'riskmgt/namelist/details': { entry: { id: '1' } },
  'riskmgt/namelist/nameDesc': { typeCode: 'BL01' },
  'shrinkmgt/common/comment/index': { item: { roleType: '2', ordId: '1' } },
  'shrinkmgt/common/detail/index': { plan: { ordId: '1' } },
  'shrinkmgt/depot/appearanceError/index': { type: 'errorReport' },
  'shrinkmgt/depot/dailyCheckLoss/reasonSubmit': { loss: { id: '1' } },
  'shrinkmgt/depot/depotDensityConfirm/index': { id: '71001', active: 'notHandle' },
  'shrinkmgt/depot/depotMeasure/detail/index': { type: 'unfinish', inAcceptNumber: 'YS1' },
  'shrinkmgt/depot/depotSeal/detail/index': { trip: { planOrdIds: '1' } },
  'shrinkmgt/depot/depotSeal/reject/index': { rejectedSeals: { planOrdIds: '1', sealNumbers: [] } },
  'shrinkmgt/depot/depotSeal/sealing/index': { trip: { planOrdIds: '1' } },
  'shrinkmgt/depot/grantSeal/oilStoreGrantSealDetail': { trip: { planOrdIds: '1' } },
  'shrinkmgt/depot/monthlyCheckLoss/reasonSubmit': { loss: { id: '1' } },
  'shrinkmgt/depot/querySeal/querySealDetail': { seal: { splitId: '1' } },
  'shrinkmgt/depot/sealError/index': { name: 'density' },
  'shrinkmgt/depot/sealError/manage/index': { type: 'errorReport' },
  'shrinkmgt/depot/stationDensityError/submit/index': { densityErrorTest: { id: '1' } },
  'sysmgt/message/detail': { id: '905099' },
}

/** Only a fault of the program puts them on the screen. */
const faulty = /.{0,20}(\bnull|undefined|NaN|Invalid Date|\[object).{0,10}/

/** Pages can do without what these give, or it isn't theirs. */
const besides =
  /dict|Dict|pluClsAppList|getStationMessageType|Location\.html|oss\.json|MenuList|codeTree|queryCodeData|queryOilType|AppUpdate/

const routes = pageRecords.map(({ route }) => route)
/** They open after the password only. */
const secondSteps = /^pages.home.(face|sms)/
const menus = 'GET /sysmgtapi/bc-userauth/user/getUserMenuList'
const share = 16

for (let first = 0; first < routes.length; first += share)
  test(`pages ${first + 1} to ${first + share} open whole, without anything, with refusals and without answers`, async ({
    app,
    page,
  }) => {
    test.setTimeout(180_000)
    const found: string[] = []
    const top = page.locator('.page:not([aria-hidden])')
    const masks = page.locator('.cl-loading-mask__veil.is-shown:visible')
    const everything = (['manager', 'keeper', 'supervisor'] as const).flatMap(menuOf)
    await app.open('pages/sysmgt/message/index', { answers: { [menus]: ok(everything) } })
    app.answer({ [menus]: undefined })
    await app.shows('pages/sysmgt/message/index')

    for (const answers of ['whole', 'bare', 'refused', 'lost'] as const) {
      app.backend.spoil(answers)
      for (const route of routes.slice(first, first + share)) {
        // The showcase and the ways to sign in need no back end to open.
        if (secondSteps.test(route) || (answers !== 'whole' && openToAll(route))) continue
        const asked = app.backend.calls.length
        const query = Object.entries(openings[route.replace('pages/', '')] ?? {})
          .map(([name, value]) => {
            const text = typeof value === 'object' ? JSON.stringify(value) : String(value)
            return `${name}=${encodeURIComponent(text)}`
          })
          .join('&')
        await page.evaluate((address) => (location.hash = address), `#/${route}?${query}`)
        await app.shows(route)
        const say = (fault: string) => found.push(`${route}, ${answers}: ${fault}`)
        await settled()
        await expect(masks)
          .toHaveCount(0)
          .catch(() => say('masked'))
        const text = await page.locator('body').innerText()
        const word = faulty.exec(text)
        if (word) say(word[0])
        const own = app.backend.calls.slice(asked).filter(({ key }) => !besides.test(key))
        // While a message waits for its answer, others stay unsaid.
        const refusal = page.getByText(/系统繁忙|失败|重试|超时/).or(page.getByRole('dialog'))
        if (answers !== 'whole' && answers !== 'bare' && own.length)
          await expect(refusal.filter({ visible: true }).first())
            .toBeVisible()
            .catch(() => say('silent'))
        // What couldn't be loaded may hold a lot.
        const nothing = /暂无数据|没有更多了|已经到底啦/.exec(await top.innerText())
        if (answers === 'lost' && own.length && nothing) say(nothing[0])
        for (const problem of app.problems.splice(0)) say(problem.split('\n')[0]!)
      }
    }
    expect(found).toEqual([])

    /** Nothing has been asked for some time. */
    async function settled() {
      let calls = -1
      while (calls !== app.backend.calls.length) {
        calls = app.backend.calls.length
        await page.waitForTimeout(80)
      }
    }
  })
