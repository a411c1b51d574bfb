/*
 * Answers device calls from the catalogue and ledgers in the data module, mostly by filtering rows
 * and cutting a page out of them. Departments come from the chain's organisations, equipment and
 * repair plans from the organisation that calls. Only the attachments are written to: a saved list
 * goes into the chain's map and is read from there by the next listing.
 */
import { ok, paged, under, type Call, type Handlers, type Json } from './answers'
import type { Chain, Organisation } from './data/chain'
import {
  accessoriesOf,
  assets,
  budgets,
  departmentType,
  equipmentOf,
  faults,
  materials,
  ownWorkshops,
  plansOf,
  suppliers,
} from './data/device'

/** What all device modules share: departments, the catalogue and the ledger, suppliers, files. */
export function device({ organisations, organisation, attachments }: Chain): Handlers {
  // Builds the tree downwards by calling itself for each child, and ends at organisations that are
  // nobody's parent. The parent codes must not form a circle, or it would never return.
  const departmentOf = (org: Organisation): Json => ({
    deptCode: org.code,
    deptName: org.name,
    deptType: departmentType(org),
    children: organisations.filter(({ parentCode }) => parentCode === org.code).map(departmentOf),
  })

  // The named fields are the ones a caller may search by. An empty criterion lets a row pass, the
  // others must be contained in the row's text, and without names the rows are only paged.
  const found = (rows: readonly Json[], { body }: Call, ...fields: string[]) => {
    const wanted = body.data ?? {}
    const has = (row: Json) =>
      fields.every((field) => !wanted[field] || String(row[field]).includes(wanted[field]))
    return ok(paged(rows.filter(has), body))
  }

  return {
    ...under('/devicemgtapi/bc-device/config', {
      'POST /dept/getSysDeptExt': ({ org }) => ({
        deptCode: org.code,
        deptName: org.name,
        deptType: departmentType(org),
        nfcSwitch: org.orgType === '60' ? '1' : '0',
      }),
      'POST /dept/listDeptAndDeptExts': ({ body: { deptCode, deptName } }) =>
        ok(
          organisations
            .filter(({ code, name }) => (deptName ? name.includes(deptName) : code === deptCode))
            .map(departmentOf),
        ),
      'GET /dept/getParentDept': ({ org }) =>
        ok({ deptName: organisation(org.parentCode)?.name ?? '' }),
      'POST /getPrivateConfigByConfigName': () => ok([{ configValue: '0' }]),

      'POST /sysDevice/listSysDevice': ({ body }) => {
        const { search, devAssetsName, devAssetsCode, parentCode, dataLevel } = body.data
        const own = assets.find((asset) => asset.devAssetsCode === devAssetsCode)
        // Stays undefined for an unknown asset and for one at the top, whose parent isn't in the
        // catalogue.
        const above = assets.find((asset) => asset.devAssetsCode === own?.parentCode)
        // The first case that applies decides. A search looks at the code if there is one,
        // otherwise at the name. A known asset with a parent brings its siblings, itself included.
        // Failing that, the children of the given parent are listed, or a whole level.
        const isWanted = (asset: (typeof assets)[number]) => {
          if (search)
            return devAssetsCode
              ? asset.devAssetsCode.includes(devAssetsCode)
              : asset.devAssetsName.includes(devAssetsName)
          if (above) return asset.parentCode === above.parentCode
          return parentCode ? asset.parentCode === parentCode : asset.dataLevel === dataLevel
        }
        return ok(paged(assets.filter(isWanted), body))
      },
    }),

    ...under('/devicemgtapi/bc-device/equipment', {
      'POST /equipmentAccount/listEquipments': (call) =>
        found(
          equipmentOf(call.org),
          call,
          'equipmentName',
          'equipmentCode',
          'assetName',
          'assetCode',
          'barCode',
        ),
      'POST /accessoryAccount/selectAccessory': ({ body }) =>
        ok(paged(accessoriesOf(body.data.equipmentCode), body)),
    }),
    'POST /devicemgtapi/bc-device/faultLibV2/dict/pageTree': (call) =>
      found(faults, call, 'gzName'),

    ...under('/devicemgtapi/bc-device/repair', {
      'POST /supplier/devSupplierInfo/listDevZjzForOrder': () => ok(ownWorkshops),
      'POST /supplier/devSupplierInfo/listDevSupplierInfoForOrder': (call) =>
        found(suppliers, call),
      'POST /repairManage/repairMaterialInfo/listMaterialInfos': (call) => found(materials, call),
      'POST /devBudgetDeptAdjust/listDevBudgetSubdeptForOrder': (call) =>
        found(budgets, call, 'id', 'budgetType'),
      'POST /devRepairPlan/listDevRepairPlan': (call) => found(plansOf(call.org), call, 'planCode'),
    }),

    ...under('/devicemgtapi/bc-device/file/fileUploadRecord', {
      'POST /list': ({ body }) => ok(paged(attachments.get(body.data.businessCode) ?? [], body)),
      'POST /save': ({ body }) => {
        // Replaces the list kept for this business code, so the caller has to send the files it
        // wants to keep along with the new ones.
        attachments.set(body.businessCode, body.datas)
        return ok(null, '保存成功')
      },
      'POST /delFile': () => ok(),
    }),
  }
}
