import { defineHandover } from '@/context'
import type { ObsUploadItem } from '@/context/stored-files'
import { useDeviceTable } from '@/pages/device/model/device-table'
import type { CheckPlanDepartment, CheckPlanRow } from '@/service/deviceapi/inventory'
import { useStore } from '@/store'

interface NewPlan extends Omit<CheckPlanRow, 'departments'> {
  /** The units to count, as JSON text. */
  departments: string
}

/** A plan whose assets are on the phone, which keeps codes as texts. */
export interface InventoryPlan extends NewPlan {
  checkPlanNumber: string
}

export const checkPlan = defineHandover<CheckPlanRow>('checkPlan')

/** What the phone keeps of an asset; most of it goes back to the back end as it came. */
export const inventoryAssetFields = [
  'barCode',
  'userId',
  'assetsCode',
  'assetsName',
  'assetsStatus',
  'assetsStatusName',
  'checkPlanName',
  'checkPlanNumber',
  'checkResult',
  'checkStatus',
  'createTime',
  'departCode',
  'departName',
  'deptCode',
  'deptName',
  'equipmentCode',
  'equipmentName',
  'model',
  'specification',
  'technicalCondition',
  'technicalConditionName',
  'usedState',
  'usedStateName',
  'userPerson',
  'storePlace',
  'storePlaceName',
  'profitLossReason',
  'profitLossReasonName',
  'licenceNumber',
  'uploadFile',
  'uploaded',
  'assetsType',
  'assetsTypeName',
] as const

type AssetField = (typeof inventoryAssetFields)[number]

export type InventoryAsset = { [Field in Exclude<AssetField, 'uploaded'>]?: string } & {
  /** 0 while it waits for its upload, 1 after it. */
  uploaded?: number
}

/** Values of `checkResult`. */
export const results = { open: '1', counted: '2', surplus: '3' } as const

export const photosOf = ({ uploadFile }: InventoryAsset): ObsUploadItem[] =>
  JSON.parse(uploadFile || '[]')

/** The plan's units as choices. */
export const unitsOf = ({ departments }: InventoryPlan) =>
  (JSON.parse(departments) as CheckPlanDepartment[]).map(({ departCode, departName }) => ({
    label: departName,
    value: String(departCode),
  }))

const planColumns = `checkPlanNumber VARCHAR(255), userId VARCHAR(255), checkPlanName VARCHAR(255),
  checkBeginDate VARCHAR(255), checkEndDate VARCHAR(255), departments VARCHAR(255),
  PRIMARY KEY (checkPlanNumber, userId)`

const assetColumns = `${inventoryAssetFields
  .map((field) => `${field} ${field === 'uploaded' ? 'INTEGER' : 'VARCHAR(255)'}`)
  .join()}, PRIMARY KEY (barCode, checkPlanNumber, userId)`

/** A condition's text is quoted, or a code that has quotes itself would lose them. */
const is = (key: AssetField, value = '') => ({ key, value: JSON.stringify(value) })

/** How many assets a statement writes. */
const batch = 500

/** The user's plan and its assets on this phone. */
export function useInventory() {
  const { info } = useStore().user
  const inPlans = useDeviceTable<InventoryPlan>('inventoryPlansTable', planColumns)
  const inAssets = useDeviceTable<InventoryAsset>('inventoryAssetsTable', assetColumns)

  const ofPlan = ({ checkPlanNumber }: { checkPlanNumber?: string }) => [
    is('checkPlanNumber', checkPlanNumber),
    is('userId', info.userId),
  ]

  const rowOf = (asset: InventoryAsset) => ({
    ...Object.fromEntries(inventoryAssetFields.map((field) => [field, asset[field] ?? ''])),
    userId: info.userId,
  })

  /** All of it or nothing: whatever goes wrong, the phone keeps what it had. */
  async function atOnce(change: () => Promise<void>) {
    const run = (statement: string) => inPlans((table) => table.executeSql([statement]))
    await run('BEGIN')
    try {
      await change()
      await run('COMMIT')
    } catch (error) {
      // A full phone may have undone it by itself.
      await run('ROLLBACK').catch(() => {})
      throw error
    }
  }

  return {
    plan: () => inPlans((table) => table.info('*', [is('userId', info.userId)])),
    assets: (plan: InventoryPlan) => inAssets((table) => table.listConditon('*', ofPlan(plan))),
    find: (plan: InventoryPlan, barCode?: string) =>
      inAssets((table) => table.info('*', [...ofPlan(plan), is('barCode', barCode)])),
    save: (asset: InventoryAsset) => inAssets((table) => table.add(rowOf(asset))),
    remove: (asset: InventoryAsset) =>
      inAssets((table) => table.delete('barCode', JSON.stringify(asset.barCode), ofPlan(asset))),

    /** Puts another plan in the place of the user's. Those of others who use the phone stay. */
    replace: (plan: NewPlan, assets: InventoryAsset[], onProgress: (done: number) => void) =>
      atOnce(async () => {
        const own = JSON.stringify(info.userId)
        await inPlans((table) => table.delete('userId', own))
        await inPlans((table) => table.add({ ...plan, userId: info.userId }))
        await inAssets((table) => table.delete('userId', own))
        for (let done = 0; done < assets.length; done += batch) {
          onProgress(done / assets.length)
          const rows = assets.slice(done, done + batch).map(rowOf)
          await inAssets((table) => table.addAll(rows))
        }
      }),
  }
}
