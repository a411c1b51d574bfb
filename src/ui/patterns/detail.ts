import { ref, shallowRef } from 'vue'
import type { ApiResponse, RequestError } from '@/config/request'
import { usePageView } from '@/context'
import { onLoad } from '@/platform/pages'

type Load<Data> = () => Promise<Pick<ApiResponse<Data>, 'data'>>

/**
 * Loads what the page shows when it opens, behind the page's loading mask or its own placeholders.
 * Where it is asked for again meanwhile, only the newest answer counts.
 */
export function useDetail<Data>(load: Load<Data>, { mask = true } = {}) {
  const view = usePageView()
  const data = shallowRef<Data>()
  const loading = ref(true)
  let newest = 0

  async function reload() {
    const turn = ++newest
    loading.value = true
    if (mask) view.showLoading()
    try {
      const answer = await load()
      if (turn === newest) data.value = answer.data
    } catch (error) {
      if (turn === newest) view.showToast({ message: (error as RequestError).msg, icon: '' })
    } finally {
      if (turn === newest) {
        loading.value = false
        if (mask) view.hideLoading()
      }
    }
  }

  onLoad(() => void reload())
  return { data, loading, reload }
}
