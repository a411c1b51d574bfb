import { onUnmounted, watch, type Ref } from 'vue'
import { watchKeyboard } from '@/platform/keyboard'

/** What a field has to do with the phone's keyboard while it is being typed into. */
export function useKeyboard(
  field: Readonly<Ref<HTMLElement | null>>,
  { holds, resized }: { holds: () => boolean | undefined; resized: (height: number) => void },
) {
  let stop = () => {}
  onUnmounted(() => stop())
  watch(field, (element) => {
    element?.addEventListener('focus', () => {
      stop()
      stop = watchKeyboard(element, holds, resized)
    })
  })
}
