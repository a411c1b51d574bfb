import { computed, nextTick, ref, watch, type Ref } from 'vue'

interface FieldText {
  /** What the page binds. */
  model: Ref<string | number | null | undefined>
  field: Readonly<Ref<HTMLInputElement | HTMLTextAreaElement | null>>
  show?: (text: string) => string
  /** What a field for figures keeps of what is typed; other fields have none. */
  cleaner?: () => ((typed: string) => string) | undefined
  /** How many characters that may be. */
  longest?: () => number
  onTyped?: (text: string) => void
}

/** The text of a field as people type it and as the page may correct it. */
export function useFieldText({
  model,
  field,
  show = (text) => text,
  cleaner = () => undefined,
  longest = () => Infinity,
  onTyped,
}: FieldText) {
  /** A figure without its first digit. The next key may give it another one, so nobody is told yet. */
  const rest = ref<string>()
  watch(model, () => (rest.value = undefined))

  const text = computed({
    get: () => rest.value ?? show(String(model.value ?? '')),
    set(typed) {
      if (cleaner() && /^[0.]/.test(typed) && text.value.endsWith(typed)) rest.value = typed
      else take(typed)
    },
  })

  function take(typed: string) {
    const input = field.value
    const behindCursor = typed.length - (input?.selectionEnd ?? typed.length)
    const clean = cleaner()
    const cleaned = clean ? fit(clean(typed), behindCursor) : typed
    rest.value = undefined
    model.value = cleaned
    onTyped?.(cleaned)
    void nextTick(() => {
      if (!input || text.value === typed) return
      // A text corrected back to the old value changes nothing that Vue would draw again.
      input.value = text.value
      const cursor = Math.max(text.value.length - behindCursor, 0)
      if (input.matches(':focus')) input.setSelectionRange(cursor, cursor)
    })
  }

  /** Drops the end of what was put in, as browsers do, but only once it is clean. */
  function fit(cleaned: string, behindCursor: number) {
    const cursor = cleaned.length - behindCursor
    const room = Math.max(longest() - behindCursor, 0)
    return cleaned.slice(0, Math.min(cursor, room)) + cleaned.slice(cursor)
  }

  /** Nothing more is typed: what stands there counts, and no figure has a bare point. */
  function settle() {
    const typed = text.value
    const whole = cleaner() ? typed.replace(/^\.(?=\d)/, '0.').replace(/(\d)\.$/, '$1') : typed
    if (rest.value !== undefined || whole !== typed) take(whole)
    return nextTick()
  }

  return { text, settle }
}
