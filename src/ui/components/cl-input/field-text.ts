import { computed, nextTick, type Ref } from 'vue'

interface FieldText {
  /** What the page binds. */
  model: Ref<string | number | null | undefined>
  field: Readonly<Ref<HTMLInputElement | HTMLTextAreaElement | null>>
  show?: (text: string) => string
  clean?: (typed: string) => string
  onTyped: (text: string) => void
}

/** The text of a field as people type it and as the page may correct it. */
export function useFieldText({ model, field, show, clean, onTyped }: FieldText) {
  const text = computed({
    get() {
      const bound = String(model.value ?? '')
      return show ? show(bound) : bound
    },
    set(typed) {
      const cleaned = clean ? clean(typed) : typed
      model.value = cleaned
      onTyped(cleaned)
      void nextTick(showText)
    },
  })

  // A text corrected back to the old value changes nothing that Vue would draw again.
  function showText() {
    const input = field.value
    if (!input || input.value === text.value) return
    const behindCursor = input.value.length - (input.selectionEnd ?? 0)
    input.value = text.value
    const cursor = Math.max(text.value.length - behindCursor, 0)
    input.setSelectionRange(cursor, cursor)
  }

  return text
}
