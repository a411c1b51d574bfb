import { computed, type ShallowRef } from 'vue'
import { usePage } from '@/platform/pages'
import type { ReportQuery, StoredReport } from '@/service/shrinkmgtapi/depotSeal'
import { useDetail } from '@/ui/patterns/detail'
import { useRecordActions, type Form } from './record-actions'
import { reportActions, type ReportAction } from './report-actions'

/** What is possible until the report has been loaded again. */
const afterwards: Record<ReportAction, StoredReport> = {
  cancel: { canCancel: 0, canSave: 1, canSubmit: 1 },
  save: {},
  submit: { canCancel: 1, canSave: 0, canSubmit: 0 },
}

/** A station's report of abnormal fuel, opened from the page on which it unloads a tanker. */
export function useFuelReport<Report extends StoredReport>(options: {
  load: (query: ReportQuery) => Promise<{ data?: Report }>
  fill: (report: Report) => void
  methods: Record<ReportAction, (report: Report & ReportQuery) => Promise<unknown>>
  form: Readonly<ShallowRef<Form | null>>
  entries: () => unknown
}) {
  const { load, fill, methods, form, entries } = options
  const { ordId, deliveryNo } = usePage()?.query ?? {}

  const { data: report, reload } = useDetail(async (): Promise<{ data: Report | undefined }> => {
    if (!deliveryNo) return { data: undefined }
    const { data } = await load({ ordId, deliveryNo })
    if (data) fill(data)
    return { data: data ?? report.value ?? ({ canSave: 1, canSubmit: 1 } as Report) }
  })
  const { busy, act: send } = useRecordActions({
    load: reload,
    form,
    entries: () => report.value && entries(),
    boxed: true,
  })

  const may = computed(() => {
    const { canCancel, canSave, canSubmit } = report.value ?? {}
    const allowed = (flag?: number | string) => Number(flag) === 1
    return { cancel: allowed(canCancel), save: allowed(canSave), submit: allowed(canSubmit) }
  })

  const act = (
    action: ReportAction,
    {
      changes,
      ...checks
    }: {
      changes: Partial<Report>
      refusal: string | false
      unchecked?: boolean
    },
  ) =>
    send({
      ...checks,
      creates: !report.value?.id,
      async send() {
        const id = report.value?.id || undefined
        await methods[action]({ ...report.value!, id, ordId, deliveryNo, ...changes })
        report.value = { ...report.value!, ...afterwards[action] }
      },
      success: reportActions[action].success,
    })

  return { report, may, editable: computed(() => may.value.save || may.value.submit), busy, act }
}
