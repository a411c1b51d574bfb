/*
 * Searches organisations by name and gathers the pages found into one list. A search fixes the
 * name and loads page 1, and each call of more loads the page after the last one shown. Every load
 * and every reset takes a new run number, and an answer is used only while its run is the newest.
 */
import { reactive, ref, shallowRef } from 'vue'
import { usePageView } from '@/context'
import type { Rows } from '@/request'
import type { RequestError } from '@/request/errors'
import { service } from '@/service'
import type { Organisation } from './levels'

const size = 25

/** Organisations by a part of their name, page by page. */
export function useSearch(types?: string[]) {
  const pageView = usePageView()

  const name = ref('')
  const rows = shallowRef<Organisation[]>([])
  const state = reactive({ loading: false, finished: false })
  // The last page shown; 0 means there is none yet, and more does nothing.
  let page = 0
  /** What the rows were found with; choosing a row changes the name in the box. */
  let asked = ''
  let lastRun = 0

  const tellNothing = () => pageView.showToast({ message: '请输入正确的机构名称', icon: '' })

  function reset() {
    // An answer still on its way becomes outdated and can't fill the emptied list.
    lastRun++
    page = 0
    name.value = asked = ''
    rows.value = []
    Object.assign(state, { loading: false, finished: false })
  }

  async function load(next: number) {
    const run = ++lastRun
    const ifNewest = (act: () => void) => run === lastRun && act()
    state.loading = true
    try {
      const { data } = await service.orgtree.list({
        data: { name: asked, typeList: types },
        size,
        current: next,
      })
      ifNewest(() => show(next, data))
    } catch (error) {
      ifNewest(() => {
        state.loading = false
        pageView.showToast({ message: (error as RequestError).msg, padding: 30 })
      })
    }
  }

  function show(next: number, { rows: found = [], totalRows }: Rows<Organisation> = {}) {
    // Set only on success, so after a failed load more asks for the same page again.
    page = next
    rows.value = next === 1 ? found : rows.value.concat(found)
    // With 30 rows in total, page 1 gives 25 >= 30, not finished, and page 2 gives 50 >= 30,
    // finished.
    Object.assign(state, { loading: false, finished: size * next >= Number(totalRows) })
    if (!found.length) tellNothing()
  }

  return {
    name,
    rows,
    state,
    reset,
    search() {
      if (!name.value) tellNothing()
      asked = name.value
      void load(1)
    },
    more: () => void (!page || state.finished || state.loading || load(page + 1)),
  }
}
