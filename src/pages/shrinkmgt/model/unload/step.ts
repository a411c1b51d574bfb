import { computed, onScopeDispose, reactive, ref, type Ref } from 'vue'
import { sayOnce } from '@/context'
import type { PageNeed } from '@/context/page-needs'
import { showModal } from '@/platform/dialogs'
import { failureText } from '@/platform/errors'
import { onHide, onReturn, onShow, usePageTimer } from '@/platform/pages'
import { Refusal } from '@/request/errors'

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
  /** Says also why a look got no answer; a refusal is told anyway. */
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
    let otherwise: Standing = 'failed'
    const found = await look().catch((error: unknown) => {
      // Refused, there is nothing yet.
      const isRefused = error instanceof Refusal
      if (isRefused) otherwise = 'watched'
      if ((isRefused || tells) && own === newest) tellOnce(error)
    })
    if (own !== newest) return
    failed = !found
    const known = standing.value === 'failed' ? undefined : standing.value
    standing.value = found ?? known ?? otherwise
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
 * Something that several steps need: asked for while the page shows until it is there; as long as it
 * isn't, `load` fails or answers false. Why is told once, and nothing else is held up.
 */
export function useNeed(load: () => Promise<unknown>): PageNeed {
  const standing = ref<Standing>()

  const { update } = useStep(standing, {
    tells: true,
    async look() {
      const isThere = standing.value === 'done' || (await load()) !== false
      return isThere ? 'done' : 'watched'
    },
  })

  return reactive({
    loading: computed(() => standing.value === undefined),
    loaded: computed(() => standing.value === 'done'),
    failed: computed(() => standing.value === 'failed' || standing.value === 'watched'),
    reload() {
      standing.value = undefined
      return update()
    },
  })
}

/** For what is asked again and again: the same words are told once on a page. */
export function tellOnce(reason: unknown, title?: string) {
  const content = failureText(reason)
  sayOnce(content, () => showModal({ title, content, showCancel: false }))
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
