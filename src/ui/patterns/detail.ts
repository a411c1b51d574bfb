import { ref, shallowRef } from 'vue'
import type { ApiResponse, RequestError } from '@/config/request'
import { usePageView } from '@/context'
import { onLoad } from '@/platform/pages'

type Load<Data> = () => Promise<Pick<ApiResponse<Data>, 'data'>>

/** Loads what the page shows when it opens, behind the page's loading mask or its own placeholders. */
export function useDetail<Data>(load: Load<Data>, { mask = true } = {}) {
  const view = usePageView()
  const data = shallowRef<Data>()
  const loading = ref(true)

  async function reload() {
    loading.value = true
    if (mask) view.showLoading()
    try {
      data.value = (await load()).data
    } catch (error) {
      view.showToast({ message: (error as RequestError).msg, icon: '' })
    } finally {
      loading.value = false
      if (mask) view.hideLoading()
    }
  }

  onLoad(() => void reload())
  return { data, loading, reload }
}
