import { nextTick, watch } from 'vue'
import { router } from '@/app/router'
import { onBackPress, onSaved, tellStaying, usePage } from '@/platform/pages'
import { useAsk } from './ask'

/** Asks before the user's own back press loses what they entered. The page's buttons never ask. */
export function useLeaveGuard(dirty: () => boolean, message = '你有未提交的表单,请确认是否退出？') {
  const ask = useAsk()
  const page = usePage()

  onBackPress((source) => {
    if (source !== 'user' || page?.leaving || !dirty()) return
    void ask({ title: '提示', message, confirmButtonText: '确定' }).then((leave) =>
      leave ? router.back({ by: page }) : tellStaying(page),
    )
    return true
  })
}

/** What was entered, whichever way the other fields are empty. */
const entriesOf = (content: unknown) =>
  JSON.stringify(content, (_, value) => (value === '' || value === null ? undefined : value))

/**
 * Asks once a form holds anything else than when its content was first there, or last saved; at once
 * if it opened with what its user had begun before.
 */
export function useEditGuard(content: () => unknown, isBegun = () => false) {
  let start = ''
  onSaved(() => (start = entriesOf(content())))
  const stop = watch(
    () => Boolean(content()),
    async (isThere) => {
      if (!isThere) return
      await nextTick()
      start = entriesOf(content())
      stop()
    },
    { immediate: true },
  )
  useLeaveGuard(() => start !== '' && (isBegun() || entriesOf(content()) !== start))
}
