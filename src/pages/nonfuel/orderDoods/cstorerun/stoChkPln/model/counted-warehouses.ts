/*
 * Keeps the warehouses of a stock-take plan and turns chosen ones into new lines, leaving out
 * those that the plan already has.
 */
import { usePageView } from '@/context'
import { useRemovable } from '@/pages/nonfuel/orderDoods/cstorerun/model/ranges'
import { auditFields, emptyFields } from '@/pages/nonfuel/orderDoods/model/bill'
import type { Warehouse } from '@/request'
import type { CountedWarehouse } from '@/service/nonfuel/orderDoods/cstorerun/stoChkPlnList'
import { isSame, pick } from '@/utils/records'

/**
 * The warehouse's orgId is the owner of the stock and goes to the ower fields; its atOrgId goes to
 * the whOrg fields. plnOrgId stays null, as it does until a line is stored.
 */
const newWarehouse = (warehouse: Warehouse): CountedWarehouse => ({
  ...emptyFields(null, 'plnOrgId', 'remark', 'shardingCode', 'delFlag', ...auditFields),
  ...pick(warehouse, 'whId', 'whCode', 'whName'),
  $state: 'ADDED',
  billNo: '*',
  owerOrgId: warehouse.orgId,
  owerOrgCode: warehouse.orgCode,
  owerOrgName: warehouse.orgName,
  whOrgId: warehouse.atOrgId,
  whOrgCode: warehouse.atOrgCode,
  whOrgName: warehouse.atOrgName,
})

/** The warehouses that a plan counts. */
export function useCountedWarehouses() {
  const { fail } = usePageView()
  const warehouses = useRemovable<CountedWarehouse>(({ plnOrgId }) => plnOrgId)
  const { rows } = warehouses

  function add(chosen: Warehouse[]) {
    for (const warehouse of chosen) {
      // Both ids must match for a duplicate. Since an added line is in rows before the next pass,
      // a pair that occurs twice in chosen is added once.
      const isKnown = rows.value.some(
        ({ whId, owerOrgId }) => isSame(whId, warehouse.whId) && isSame(owerOrgId, warehouse.orgId),
      )
      if (isKnown) fail('组织重复', 'cl-icon-close')
      else rows.value = [...rows.value, newWarehouse(warehouse)]
    }
  }

  return { ...warehouses, add }
}
