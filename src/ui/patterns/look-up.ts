import { shallowReactive, watch } from 'vue'
import type { PageNeed } from '@/context/page-needs'

export interface LookUp<Value> extends PageNeed {
  /** Absent until it has come, and where there is none. */
  value?: Value
}

/**
 * What a form needs beside its record and finds by a key, anew whenever the key changes: a station's
 * default warehouse, the posts of an organisation. If it can't be had, nothing else is locked or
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

  async function load(wanted?: Key) {
    const turn = ++newest
    Object.assign(found, { loading: true, failed: false })
    const outcome = await (wanted ? find(wanted) : Promise.resolve(undefined)).then(
      (value) => ({ value, loaded: true }),
      () => ({ failed: true }),
    )
    if (turn === newest) Object.assign(found, { loading: false, ...outcome })
  }

  watch(
    key,
    (wanted) => {
      Object.assign(found, { value: undefined, loaded: false })
      void load(wanted)
    },
    { immediate: true },
  )
  return found
}
