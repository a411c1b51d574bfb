/*
 * Serves counting plans, writes the assets of a plan to a file and takes back the results of the
 * count. Plans and assets are built anew for each request; only the uploaded results are kept, in
 * a map. A detail request lays those results over the defaults, so a count shows up in the next
 * file that is written.
 */
import type { CheckPlanRow } from '../src/service/deviceapi/inventory'
import { daysAgo, fail, ok, paged, under, type Call, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { equipmentOf } from './data/device'

/** Counting plans, the files with their assets, and what was counted. */
export function inventory({ files, organisations, organisation }: Chain): Handlers {
  /** The newest result by plan and barcode. */
  const counted = new Map<string, Json>()
  const year = new Date().getFullYear()

  /** Counting units and plans have numbers for codes. */
  const unitOf = (code: string) => Number(code.replace(/\D/g, ''))

  /** Every station of the company is a counting unit of its plans. */
  const plansOf = (departCode: string): CheckPlanRow[] => {
    // A unit of type '80' or '60' is given the plans of its parent, any other those of itself. The
    // code has to be known, or the destructuring throws.
    const { code, parentCode, type } = organisation(departCode)!
    const company = type === '80' || type === '60' ? parentCode : code
    const departments = organisations
      .filter((org) => org.parentCode === company && org.type === '80')
      .map((org) => ({ departCode: unitOf(org.code), departName: org.name }))
    // The number joins year, zeros and position: in 2031 the first plan is 20310001, the second
    // 20310002.
    return ['年度固定资产盘点', '安全设备专项盘点'].map((name, index) => ({
      id: index + 1,
      checkPlanName: `${year}年${name}`,
      checkPlanNumber: Number(`${year}000${index + 1}`),
      checkBeginDate: daysAgo(6 + index).slice(0, 10),
      checkEndDate: daysAgo(-20 - index).slice(0, 10),
      departments,
    }))
  }

  const assetsOf = (plan: CheckPlanRow, unit: string | number) => {
    // Plans hand out units as numbers, so 'A0123' went out as 123 and cannot be looked up by code;
    // the organisation is found by reducing each code the same way.
    const org = organisations.find(({ code }) => unitOf(code) === Number(unit))!
    return equipmentOf(org).map((device, index) => ({
      barCode: device.barCode,
      assetsCode: device.assetCode,
      assetsName: device.assetName,
      checkPlanName: plan.checkPlanName,
      checkPlanNumber: plan.checkPlanNumber,
      checkResult: '1',
      departCode: unitOf(org.code),
      departName: org.name,
      equipmentCode: device.equipmentCode,
      equipmentName: device.equipmentName,
      model: device.specification,
      specification: device.tankCapacity || null,
      usedState: '1',
      usedStateName: '在用',
      technicalCondition: '1',
      technicalConditionName: '完好',
      storePlace: index < 4 ? '1' : '2',
      storePlaceName: index < 4 ? '加油区' : '埋地罐区',
      userPerson: device.keeper,
      uploaded: 0,
      ...counted.get(`${plan.checkPlanNumber} ${device.barCode}`),
    }))
  }

  return under('/devicemgtapi/bc-device/app/checkInventory', {
    'POST /phonecheckplandownload': ({ body }) => ok(paged(plansOf(body.data.departCode), body)),
    'POST /phonecheckplandetail': ({ body }) => {
      const { checkPlanNumber, departCode, departCodeList, userCode } = body
      const plan = plansOf(departCode).find(
        (one) => Number(one.checkPlanNumber) === Number(checkPlanNumber),
      )
      if (!plan) return fail('B_B30_002001', '盘点计划不存在')
      const assets = departCodeList.flatMap((unit: string | number) => assetsOf(plan, unit))
      // The reply carries the key alone, while the file is stored with a prefix and colon before
      // it. Plan and user make up the key, so a repeated download replaces the earlier file.
      const key = `devicemgt/perm/device/plan/${checkPlanNumber}-${userCode}.json`
      const bytes = new TextEncoder().encode(JSON.stringify(assets))
      files.set(`vudez-undefined-pre:${key}`, { type: 'application/json', bytes })
      return ok(key)
    },
    'POST /uploadcheckplan': ({ body }: Call) => {
      // The result arrives as JSON text inside the body and is parsed a second time.
      const asset = JSON.parse(body.data)
      // The key must be built as in assetsOf, or the result is not found again. A later upload for
      // the same plan and barcode replaces the earlier one whole.
      counted.set(`${asset.checkPlanNumber} ${asset.barCode}`, {
        ...asset,
        uploadFile: null,
        uploaded: 1,
      })
      return ok()
    },
  })
}
