import type { ObsUploadItem } from '@/context/stored-files'
import { useStore } from '@/store'
import { useDeviceTable } from '@/pages/device/components/device-table'
import type { InspectionKind } from './kinds'

/** An inspection on the phone. */
export interface OfflineInspectionRecord {
  check: InspectionHeader
  detailList: InspectionDetail[]
  /** The photos by their item's column; an empty list where there are no items. */
  uploadFile: Photos | []
  /** Who hands the shift over, then who takes it. */
  uploadFileSign: ObsUploadItem[]
  /** What becomes of the problem of another inspection. */
  isChecked?: string
}

export type Photos = Record<string, ObsUploadItem[]>

/** The station, and who inspected it. */
export type InspectionHeader = Record<string, string>

export interface InspectionDetail {
  columnName: string
  problemDes?: string
  checkCode: string
  checkName: string
  regionName?: string
  checkContent?: string
  /** Device code. */
  deviceList?: string[]
  /** Only before the inspection is finished. */
  selectName?: string
  selectValue?: string
  problemOriginName?: string
  problemOriginCode?: string
}

/**
 * Inspections of the user, one of each kind: unfinished ones in "tempIntegrityTable", those that
 * wait for their upload in "integrityTable".
 */
export function useInspectionRecords(tableName: 'integrityTable' | 'tempIntegrityTable') {
  const { user } = useStore()
  const inTable = useDeviceTable<{ content: string }>(
    tableName,
    'inspectId VARCHAR(255) PRIMARY KEY, content VARCHAR(255)',
  )
  const keyOf = (kind: InspectionKind) => `${user.info.userId}${kind}`

  return {
    /** Finds out early whether inspections can be kept. */
    open: () => inTable(async () => {}),
    find: (kind: InspectionKind) =>
      inTable(async (table) => {
        const row = await table.info('content', [{ key: 'inspectId', value: keyOf(kind) }])
        return row && (JSON.parse(row.content) as OfflineInspectionRecord)
      }),
    save: (kind: InspectionKind, record: OfflineInspectionRecord) =>
      inTable((table) => table.add({ inspectId: keyOf(kind), content: JSON.stringify(record) })),
    remove: (kind: InspectionKind) => inTable((table) => table.delete('inspectId', keyOf(kind))),
  }
}
