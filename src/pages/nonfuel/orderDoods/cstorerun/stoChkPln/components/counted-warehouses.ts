/*
 * Keeps the warehouses that a stock-take plan counts and adds chosen ones to them. Each chosen row
 * is checked against the current rows, then either reported as a duplicate or turned into a new
 * line.
 */
import { usePageView } from '@/context'
import { newRecord, type BillRecord } from '@/pages/nonfuel/orderDoods/components/bill'
import type { WarehouseRefRow } from '@/pages/nonfuel/orderDoods/components/picked-rows'
import { useRemovable } from './ranges'

/** A warehouse that a plan counts, with the organisation whose stock lies there. */
export interface CountedWarehouse extends BillRecord {
  /** Only stored lines have one. */
  plnOrgId: string | null
  owerOrgId: string
  owerOrgName: string
  whId: string
  whCode: string
  whName: string
  whOrgCode: string
}

const newWarehouse = (row: WarehouseRefRow) =>
  newRecord(
    [
      ['ADDED', '$state'],
      ['*', 'billNo'],
      [null, 'plnOrgId,remark,shardingCode,whId,whCode,whName'],
      [null, 'owerOrgId=orgId,owerOrgCode=orgCode,owerOrgName=orgName'],
      [null, 'whOrgId=atOrgId,whOrgCode=atOrgCode,whOrgName=atOrgName'],
    ],
    row,
  ) as unknown as CountedWarehouse

export function useCountedWarehouses() {
  const { showToast } = usePageView()
  const warehouses = useRemovable<CountedWarehouse>(({ plnOrgId }) => plnOrgId)
  const { rows } = warehouses

  function add(chosen: WarehouseRefRow[]) {
    for (const row of chosen) {
      // The warehouse and the owner together make a line unique, so warehouse 7 may stand there
      // for owners 1 and 2. rows is read afresh for each row, which also catches a pair that was
      // chosen twice at once.
      const isKnown = rows.value.some(
        ({ whId, owerOrgId }) => whId === row.whId && owerOrgId === row.orgId,
      )
      if (isKnown) showToast({ message: '组织重复', icon: 'cl-icon-close' })
      else rows.value = [...rows.value, newWarehouse(row)]
    }
  }

  return { ...warehouses, add }
}
