import { usePageTimer } from '@/platform/pages'

/** Runs the newest task once so many ms have passed without another one. */
export function useDebounce() {
  const later = usePageTimer()
  let drop = () => {}

  return (task: () => unknown, ms: number) => {
    drop()
    drop = later(() => void task(), ms)
  }
}
