import { onScopeDispose, readonly, ref } from 'vue'

/** Counts seconds down to 0, also while the phone sleeps. */
export function useCountdown(seconds: number) {
  const left = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined
  const stop = () => clearInterval(timer)

  function start() {
    stop()
    const end = Date.now() + seconds * 1000
    left.value = seconds
    timer = setInterval(() => {
      left.value = Math.max(0, Math.ceil((end - Date.now()) / 1000))
      if (!left.value) stop()
    }, 1000)
  }

  onScopeDispose(stop)
  return { left: readonly(left), start }
}
