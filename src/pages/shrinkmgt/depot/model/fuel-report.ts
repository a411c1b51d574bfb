/*
 * Runs the form for a report of abnormal fuel on top of useRecordForm, which loads the record and
 * reads it again before sending. The page's address says which delivery is meant, and flags in the
 * stored report decide which of cancel, save and submit are open. Once a call has succeeded, the
 * flags are set locally to fit the action.
 */
import { computed, type ShallowRef } from 'vue'
import { usePage } from '@/platform/pages'
import type { ReportQuery, StoredReport } from '@/service/shrinkmgtapi/depotSeal'
import type { Form } from './record-actions'
import { useRecordForm } from './record-form'
import { reportActions, type ReportAction } from './report-actions'

/** What is possible until the report has been loaded again. */
const afterwards: Record<ReportAction, StoredReport> = {
  cancel: { canCancel: 0, canSave: 1, canSubmit: 1 },
  save: {},
  submit: { canCancel: 1, canSave: 0, canSubmit: 0 },
}

/** A station's report of abnormal fuel, opened from the page on which it unloads a tanker. */
export function useFuelReport<Report extends StoredReport, Content extends object>(options: {
  load: (query: ReportQuery) => Promise<{ data?: Report }>
  contentOf: (report?: Report) => Content
  /** What the form says, as the report holds it. */
  changes: (content: Content, report: Report) => Partial<Report>
  methods: Record<ReportAction, (report: Report & ReportQuery) => Promise<unknown>>
  form: Readonly<ShallowRef<Form | null>>
}) {
  const { load, changes, methods, ...fields } = options
  const { ordId, deliveryNo } = usePage()?.query ?? {}

  const {
    stored,
    content,
    busy,
    act: send,
  } = useRecordForm({
    ...fields,
    async load() {
      // Without a deliveryNo nothing is requested; the undefined result leaves the form with its
      // initial content.
      if (deliveryNo) return (await load({ ordId, deliveryNo })).data
    },
    boxed: true,
  })

  // Where no report exists yet, it can be saved and submitted but not cancelled, since canCancel
  // is absent and counts as not allowed.
  const report = computed(() => stored.value ?? ({ canSave: 1, canSubmit: 1 } as Report))
  const may = computed(() => {
    const { canCancel, canSave, canSubmit } = report.value
    // Flags may be numbers or texts: 1 and "1" allow, while 0, "" and undefined (NaN as a number)
    // don't.
    const allowed = (flag?: number | string) => Number(flag) === 1
    return { cancel: allowed(canCancel), save: allowed(canSave), submit: allowed(canSubmit) }
  })

  const act = (action: ReportAction, checks: { refusal: string | false; unchecked?: boolean }) =>
    send({
      ...checks,
      creates: !report.value.id,
      // A function rather than a value, because it has to be judged on the flags of the record
      // that was read just before sending.
      allowed: () => may.value[action],
      async send(content) {
        const known = report.value
        const id = known.id || undefined
        // The order of the spreads matters: the known record comes first, so fields that the form
        // doesn't show are sent back unchanged, and the page's ids and the form's changes
        // overwrite it.
        await methods[action]({ ...known, id, ordId, deliveryNo, ...changes(content, known) })
        // Reached only if the call didn't throw. After a submit, canSave and canSubmit are 0, so
        // the form stops being editable without waiting for the reload.
        stored.value = { ...known, ...afterwards[action] }
      },
      success: reportActions[action].success,
    })

  return {
    report,
    content,
    may,
    editable: computed(() => may.value.save || may.value.submit),
    busy,
    act,
  }
}
