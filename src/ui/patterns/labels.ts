import { computed } from 'vue'
import { ifAny } from '@/context'
import { useCommonStore } from '@/store'
import { isSame } from '@/utils/records'

/** What codes are called: a dictionary, by its own code, or a fixed list. */
export type Options = string | readonly { label: string; value: string | number }[]

/** A dictionary that isn't there yet is asked for, and empty until it comes. */
export const optionsOf = (options: Options) =>
  typeof options === 'string' ? useCommonStore().dict.entriesOf(options) : options

/** The same for what can't be offered without them; fails where they can't be had. */
export async function loadOptions(dictionary: string) {
  const { dict } = useCommonStore()
  return dict.data[dictionary] ?? (await dict.refresh(dictionary))[dictionary]!
}

/** Back ends send the same code as a number or as a text. */
export const labelOf = (options: Options, code: unknown): string =>
  optionsOf(options).find(({ value }) => isSame(value, code))?.label ?? ''

/**
 * Labels of a dictionary's codes. It is fetched anew for each page and may arrive after the rows, so
 * rows keep their codes and the drawing asks for the label.
 */
export function useLabels(dictionary: string) {
  const { dict } = useCommonStore()
  let fetched = dict.refresh(dictionary)
  fetched.catch(() => {})

  return {
    entries: computed(() => dict.entriesOf(dictionary)),
    /** For lists that don't open without their labels; asks again for those that couldn't be had. */
    ready: () => ifAny((fetched = fetched.catch(() => dict.refresh(dictionary)))),
    labelOf: (code: unknown) => labelOf(dictionary, code),
  }
}
