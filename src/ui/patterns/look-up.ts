import { shallowReactive, watch } from 'vue'
import { announceFailure, ifAny } from '@/context'
import type { PageNeed } from '@/context/page-needs'
import type { Refusal } from '@/request/errors'

export interface LookUp<Value> extends PageNeed {
  /**
   * Absent until it has come, and where there is none: the back end may have refused it. What is there
   * already outlives a refusal.
   */
  value?: Value
}

/**
 * What a form needs beside its record and finds by a key, anew whenever the key changes: a station's
 * default warehouse, the posts of an organisation. If its answer was lost, nothing else is locked or
 * covered; its own place says so, and what needs it names it:
 *
 *     <load-failed v-if="posts.failed" line @retry="posts.reload" />
 *     submit({ needs: [posts], ... })
 */
export function useLookUp<Key, Value>(
  key: () => Key | undefined,
  find: (key: Key) => Promise<Value | undefined>,
): LookUp<Value> {
  const found: LookUp<Value> = shallowReactive({
    aside: true,
    loading: false,
    loaded: false,
    failed: false,
    reload: () => load(key()),
  })
  let newest = 0
  let told: string | undefined

  async function load(wanted?: Key) {
    const turn = ++newest
    Object.assign(found, { loading: true, failed: false })
    const outcome = await ifAny(findAny(wanted), tellOnce).then(
      (answer) => ({ ...answer, loaded: true }),
      () => ({ failed: true }),
    )
    if (turn === newest) Object.assign(found, { loading: false, ...outcome })
  }

  /** Whoever asks again for the same key has read it. */
  function tellOnce(refusal: Refusal) {
    if (refusal.msg !== told) announceFailure(refusal)
    told = refusal.msg
  }

  const findAny = async (wanted?: Key) => ({ value: wanted ? await find(wanted) : undefined })

  watch(
    key,
    (wanted) => {
      told = undefined
      Object.assign(found, { value: undefined, loaded: false })
      void load(wanted)
    },
    { immediate: true },
  )
  return found
}
