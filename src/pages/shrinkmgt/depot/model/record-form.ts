import { ref, shallowRef, type Ref } from 'vue'
import { tellSaved, usePage } from '@/platform/pages'
import { Refusal } from '@/request/errors'
import { useDetail } from '@/ui/patterns/detail'
import { sharedRecord } from '@/ui/patterns/shared-record'
import { useRecordActions, type RecordAction, type RecordActionsOptions } from './record-actions'

interface SharedAction<Content> extends Omit<RecordAction, 'send'> {
  /** Whether the record, as it is by now, still lets the user do this. */
  allowed?: () => boolean
  send: (content: Content) => Promise<unknown>
}

/**
 * What somebody enters in a record that colleagues may have open, too. It is read again right before
 * it is sent: what they have added stays, and what they have handed in isn't changed any more.
 */
export function useRecordForm<Stored, Content extends object>({
  load,
  contentOf,
  ...options
}: {
  /** Nothing before the first report, for instance. */
  load: () => Promise<Stored | undefined>
  /** What the form shows of the record, or begins with. */
  contentOf: (stored?: Stored) => Content
} & Pick<RecordActionsOptions, 'form' | 'boxed'>) {
  const page = usePage()
  const stored = shallowRef<Stored>()
  const content = ref(contentOf()) as Ref<Content>

  const shared = sharedRecord(async () => {
    const found = await load()
    if (!found) return content.value
    stored.value = found
    return contentOf(found)
  })
  const { loaded, reload } = useDetail(async () => {
    content.value = await shared.read()
  })
  const { busy, act: send } = useRecordActions({
    ...options,
    load: reload,
    entries: () => loaded.value && content.value,
  })

  const act = ({ allowed = () => true, ...action }: SharedAction<Content>) =>
    send({
      ...action,
      send: () =>
        shared.save(content.value, (merged) => {
          if (allowed()) return action.send(merged)
          content.value = contentOf(stored.value)
          tellSaved(page)
          throw new Refusal('单据状态已更新')
        }),
    })

  return { stored, content, busy, act }
}
