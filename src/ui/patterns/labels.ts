import { useCommonStore } from '@/store'

/**
 * Labels of a dictionary's codes. It is fetched anew for each page and may arrive after the rows, so
 * rows keep their codes and the drawing asks for the label.
 */
export function useLabels(dictionary: string) {
  const { dict } = useCommonStore()
  const entries = dict.get(dictionary)
  let fetched = dict.refresh(dictionary)
  fetched.catch(() => {})

  return {
    entries,
    /** For lists that don't open without their labels; asks again for those that couldn't be had. */
    ready: () => (fetched = fetched.catch(() => dict.refresh(dictionary))),
    labelOf: (code: unknown) =>
      entries.value.find(({ value }) => String(value) === String(code))?.label ?? '',
  }
}
