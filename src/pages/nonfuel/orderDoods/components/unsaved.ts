import { useLeaveGuard } from '@/ui/patterns/leave-guard'

/**
 * Asks before a back press drops what the user has entered. Answers what is to be called once the
 * form stands ready, where that takes a load.
 */
export function useUnsaved(entered: () => unknown) {
  const read = () => JSON.stringify(entered())
  let untouched = read()
  useLeaveGuard(() => read() !== untouched)
  return () => void (untouched = read())
}
