import { usePageView } from '@/context'

/** Runs what the user has to wait for behind the page's loading mask. */
export function useMasked() {
  const { showLoading, hideLoading } = usePageView()

  return async <Answer>(run: () => Promise<Answer>): Promise<Answer> => {
    showLoading()
    try {
      return await run()
    } finally {
      hideLoading()
    }
  }
}
