import { useCommonStore } from '@/store'

/**
 * Labels of a dictionary's codes. It is fetched anew for each page and may arrive after the rows, so
 * rows keep their codes and the drawing asks for the label.
 */
export function useLabels(dictionary: string) {
  const { dict } = useCommonStore()
  const entries = dict.get(dictionary)
  const ready = dict.refresh(dictionary)
  ready.catch(() => {})

  return {
    entries,
    /** For lists that don't open without their labels. */
    ready,
    labelOf: (code: unknown) =>
      entries.value.find(({ value }) => String(value) === String(code))?.label ?? '',
  }
}
