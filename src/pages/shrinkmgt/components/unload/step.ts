import { onScopeDispose, type Ref } from 'vue'
import type { RequestError } from '@/config/request'
import { showModal } from '@/platform/dialogs'
import { onHide, onShow, usePage, usePageTimer } from '@/platform/pages'

/**
 * How a step stands. While it is "watched" somebody else moves it on, and the back end is asked
 * again and again; a "resting" one changes only by what is done on this page. Where it is
 * "passable", the next one may begin though something is left to be done.
 */
export type Standing = 'done' | 'passable' | 'watched' | 'resting'

const minute = 60_000

interface Looking {
  /** Asks the back end how the step stands. */
  look: () => Promise<Standing>
  /** Ms between two looks; a failed one is repeated after a minute. */
  every?: number
  /** The mark that a page above leaves when the step has to be looked at anew. */
  after?: string
  /** Says why a look failed. */
  tells?: boolean
}

/** Keeps a step's standing up to date as long as the step and its page show. */
export function useStep(
  standing: Ref<Standing | undefined>,
  { look, every = minute, after, tells }: Looking,
) {
  const page = usePage()!
  const later = usePageTimer()
  let visible = false
  let newest = 0
  let stopTimer = () => {}

  function drop() {
    stopTimer()
    newest += 1
  }

  async function update() {
    drop()
    const own = newest
    const found = await look().catch((error: RequestError) => {
      if (tells && own === newest) tellFailure(error)
    })
    if (own !== newest) return
    standing.value = found ?? standing.value ?? 'watched'
    if (!visible) return
    if (!found) stopTimer = later(update, minute)
    else if (found === 'watched') stopTimer = later(update, every)
  }

  onShow(() => {
    visible = true
    const marked = after !== undefined && page.childName === after
    if (marked) delete page.childName
    if (marked || !standing.value || standing.value === 'watched') void update()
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

let told = false

/** Shows why a request failed; others that fail meanwhile stay unsaid. */
export function tellFailure({ msg }: RequestError): true {
  if (!told) {
    told = true
    void showModal({ content: msg, showCancel: false }).then(() => (told = false))
  }
  return true
}
