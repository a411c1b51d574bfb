import { shallowRef } from 'vue'
import type { ApiResponse, RequestError } from '@/config/request'
import { usePageView } from '@/context'
import { onLoad } from '@/platform/pages'

/** Loads what the page shows when it opens, behind the page's loading mask. */
export function useDetail<Data>(load: () => Promise<ApiResponse<Data>>) {
  const view = usePageView()
  const data = shallowRef<Data>()

  async function reload() {
    view.showLoading()
    try {
      data.value = (await load()).data
    } catch (error) {
      view.showToast({ message: (error as RequestError).msg, icon: '' })
    } finally {
      view.hideLoading()
    }
  }

  onLoad(() => void reload())
  return { data, reload }
}
