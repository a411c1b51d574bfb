import type { ObsUploadItem } from '@/context/stored-files'
import { useDeviceTable } from '@/pages/device/model/device-table'
import type { InspectionDetail, SentInspection } from '@/service/deviceapi/integrity'
import { useStore } from '@/store'
import type { InspectionKind } from './kinds'

/** An inspection on the phone: its pictures aren't sent yet. */
export interface OfflineInspectionRecord extends Omit<
  SentInspection,
  'detailList' | 'uploadFile' | 'uploadFileSign'
> {
  detailList: DraftDetail[]
  uploadFile: Photos | []
  uploadFileSign: ObsUploadItem[]
  /** It went out, and no word has come back: the back end may have it. */
  isInDoubt?: boolean
}

export type Photos = Record<string, ObsUploadItem[]>

/** Before the inspection is finished, the answer goes with it. */
export type DraftDetail = InspectionDetail & { selectName?: string; selectValue?: string }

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
