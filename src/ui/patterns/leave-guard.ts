import { router } from '@/config/router'
import { onBackPress, usePage } from '@/platform/pages'
import { useAsk } from './ask'

/** Asks before the user's own back press loses what they entered. The page's buttons never ask. */
export function useLeaveGuard(dirty: () => boolean, message = '你有未提交的表单,请确认是否退出？') {
  const ask = useAsk()
  const page = usePage()

  onBackPress((source) => {
    if (source !== 'user' || page?.isDone || !dirty()) return
    void ask({ title: '提示', message, confirmButtonText: '确定' }).then(
      (leave) => leave && router.back(),
    )
    return true
  })
}
