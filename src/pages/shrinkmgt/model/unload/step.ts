import { computed, onScopeDispose, reactive, ref, type Ref } from 'vue'
import type { PageNeed } from '@/context/page-needs'
import { showModal } from '@/platform/dialogs'
import { failureText } from '@/platform/errors'
import { onHide, onReturn, onShow, usePageTimer } from '@/platform/pages'

/**
 * How a step stands. While it is "watched" somebody else moves it on, and the back end is asked
 * again and again; a "resting" one changes only by what is done on this page. Where it is
 * "passable", the next one may begin though something is left to be done. Of a "failed" one nothing
 * is known yet.
 */
export type Standing = 'done' | 'passable' | 'watched' | 'resting' | 'failed'

const minute = 60_000

interface Looking {
  /** Asks the back end how the step stands. */
  look: () => Promise<Standing>
  /** Ms between two looks; a failed one is repeated after a minute. */
  every?: number
  /** Says why a look failed. */
  tells?: boolean
}

/** Keeps a step's standing up to date as long as the step and its page show. */
export function useStep(
  standing: Ref<Standing | undefined>,
  { look, every = minute, tells }: Looking,
) {
  const later = usePageTimer()
  let visible = false
  let failed = false
  let newest = 0
  let stopTimer = () => {}

  function drop() {
    stopTimer()
    newest += 1
  }

  async function update() {
    drop()
    const own = newest
    const found = await look().catch((error: unknown) => {
      if (tells && own === newest) tellFailure(error)
    })
    if (own !== newest) return
    failed = !found
    standing.value = found ?? standing.value ?? 'failed'
    if (!visible) return
    if (!found) stopTimer = later(update, minute)
    else if (found === 'watched') stopTimer = later(update, every)
  }

  const isOpen = () => failed || !standing.value || standing.value === 'watched'
  onShow(() => {
    visible = true
    if (isOpen()) void update()
  })
  // What was done on another page may have changed what was settled.
  onReturn(() => {
    if (!isOpen()) void update()
  })
  onHide(() => {
    visible = false
    stopTimer()
  })
  onScopeDispose(drop)

  return {
    update,
    /** For what was done on this page. */
    finish() {
      drop()
      standing.value = 'done'
    },
  }
}

/**
 * Something that several steps need: asked for while the page shows until it is there. Its failure
 * is told once, and holds up nothing else.
 */
export function useNeed(load: () => Promise<unknown>): PageNeed {
  const standing = ref<Standing>()
  const tellOnce = firstFailure()

  const { update } = useStep(standing, {
    async look() {
      try {
        if (standing.value !== 'done') await load()
        return 'done'
      } catch (error) {
        tellOnce(error)
        throw error
      }
    },
  })

  return reactive({
    loading: computed(() => standing.value === undefined),
    loaded: computed(() => standing.value === 'done'),
    failed: computed(() => standing.value === 'failed'),
    reload() {
      standing.value = undefined
      return update()
    },
  })
}

/** For what is repeated by itself: tells why it failed the first time, and then no more. */
export function firstFailure() {
  let told = false
  return (error: unknown) => void (told ||= tellFailure(error))
}

let told = false

/** Shows why a request failed; others that fail meanwhile stay unsaid. */
export function tellFailure(error: unknown): true {
  if (!told) {
    told = true
    void showModal({ content: failureText(error), showCancel: false }).then(() => (told = false))
  }
  return true
}
