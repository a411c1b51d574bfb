import { usePageView, type PageView } from '@/context'

/** Runs what the user has to wait for behind the page's loading mask. */
export function useMasked() {
  const { showLoading, hideLoading } = usePageView()

  return async <Answer>(
    run: () => Promise<Answer>,
    ...mask: Parameters<PageView['showLoading']>
  ): Promise<Answer> => {
    showLoading(...mask)
    try {
      return await run()
    } finally {
      hideLoading()
    }
  }
}
