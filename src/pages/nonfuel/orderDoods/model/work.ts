import { usePageView } from '@/context'
import { useMasked } from '@/ui/patterns/masked'

/** Runs what the user has to wait for, and tells what went wrong. */
export function useWork() {
  const { fail } = usePageView()
  const masked = useMasked()

  return <Answer>(run: () => Promise<Answer>, failureIcon = 'cl-icon-close') =>
    masked(run).catch((error) => fail(error, failureIcon))
}
