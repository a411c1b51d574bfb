import { useAsk } from '@/ui/patterns/ask'
import { useSubmit } from '@/ui/patterns/submit'
import { inspectionKinds, type InspectionKind } from './kinds'
import { useInspectionRecords, type OfflineInspectionRecord } from './records'

/** Keeps a finished inspection on the phone until it is uploaded, and leaves the page. */
export function useFinishing(kind: InspectionKind) {
  const ask = useAsk()
  const records = useInspectionRecords('integrityTable')
  const { busy, submit } = useSubmit()
  const { label } = inspectionKinds[kind]

  /** There is room for one of each kind: an earlier one isn't lost without a word. */
  async function mayReplace() {
    const waiting = await records.find(kind)
    return !waiting || ask(`上次保存的${label}尚未上传，继续保存将会覆盖，是否继续？`)
  }

  return {
    busy,
    submit,
    finish: (record: OfflineInspectionRecord) =>
      submit({
        send: async () => (await mayReplace()) && records.save(kind, record),
        success: '保存成功',
        leave: { after: 2000 },
      }),
  }
}
