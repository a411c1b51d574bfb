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

/** The same, and tells what went wrong. */
export function useWork() {
  const { fail } = usePageView()
  const masked = useMasked()

  return <Answer>(run: () => Promise<Answer>, failureIcon = 'cl-icon-close') =>
    masked(run).catch((error) => fail(error, failureIcon))
}
