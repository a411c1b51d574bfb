import { onScopeDispose, shallowReactive, shallowRef, toRefs } from 'vue'
import { usePageView } from '@/context'
import { usePageNeeds, type PageNeed } from '@/context/page-needs'
import { failureText, NotAsked } from '@/platform/errors'
import { onLoad } from '@/platform/pages'
import { Refusal } from '@/request/errors'
import type { ApiResponse } from '@/request/request'

interface DetailOptions {
  /** False: the page has placeholders of its own in place of the loading mask. */
  mask?: boolean
  /**
   * The page says in its own place that it failed, or why it was refused, and offers nothing then that
   * needs it.
   */
  aside?: boolean
}

/**
 * Loads what the page shows when it opens. A loader that keeps the record itself answers nothing.
 *
 * Before the record is there the page sends nothing (`useSubmit`). If it failed or came empty, the
 * page offers to load it again; if it was refused, it says why.
 */
export function useDetail<Data>(
  load: () => Promise<Pick<ApiResponse<Data>, 'data'> | void>,
  { mask = true, aside }: DetailOptions = {},
) {
  const view = usePageView()
  const data = shallowRef<Data>()
  const state = shallowReactive<PageNeed>({
    loading: true,
    loaded: false,
    failed: false,
    refusal: undefined,
    reload,
  })
  let newest = 0

  /** Loads the same record again; it stays on the screen until the fresh one is there. */
  async function reload() {
    const turn = ++newest
    Object.assign(state, { loading: true, failed: false, refusal: undefined })
    if (mask) view.showLoading()
    try {
      const answer = await load()
      if (turn !== newest) return
      data.value = answer?.data
      state.loaded = !answer || answer.data !== undefined
    } catch (error) {
      if (turn !== newest) return
      if (!state.loaded) data.value = undefined
      if (error instanceof NotAsked) state.loaded = true
      else state.failed = true
      if (error instanceof Refusal) state.refusal = failureText(error)
      // The page says it by itself where it has nothing else to show.
      if (state.loaded || !state.refusal) view.fail(error)
    } finally {
      if (turn === newest) {
        state.loading = false
        if (mask) view.hideLoading()
      }
    }
  }

  /** Loads another record; the old one doesn't outlive its failure. */
  function restart() {
    state.loaded = false
    return reload()
  }

  if (!aside) {
    const needs = usePageNeeds()
    needs.add(state)
    onScopeDispose(() => needs.delete(state))
  }
  onLoad(() => void reload())
  const { loading, loaded, failed, refusal } = toRefs(state)
  return { data, loading, loaded, failed, refusal, reload, restart }
}
