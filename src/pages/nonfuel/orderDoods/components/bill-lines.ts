import { ref, shallowRef, type Ref } from 'vue'
import { router } from '@/config/router'
import { usePageView, useRefresh } from '@/context'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { useAsk } from '@/ui/patterns/ask'
import { toSend, type BillRecord } from './bill'
import { takeStored, type ReferencePickAnswer } from './pick-and-return'

/**
 * The lines of a bill in its editor. The line list shows and changes them all; it also takes the
 * goods that a picker adds.
 */
export function useBillLines<Line extends BillRecord>(listPath: string) {
  const lines = shallowRef<Line[]>([])
  /** Stored lines that the user removed since the editor opened; the next save deletes them. */
  const removed: Line[] = []

  return {
    lines,
    removed,

    openList(query?: Record<string, unknown>) {
      if (storage.set('detailData', toSend(lines.value))) router.push({ path: listPath, query })
    },

    /** Takes the line list's answer: all lines, or those to be added. */
    take({ value = [], DeleteArr = [], editMore }: ReferencePickAnswer<Line[]>) {
      removed.push(...(DeleteArr as Line[]))
      const handed = takeStored<Line[]>('detailData') ?? value
      lines.value = editMore ? handed : [...lines.value, ...handed]
    },

    /** Takes lines that a list has changed without an answer; to be called when the page shows. */
    takeChanged() {
      const changed = takeStored<Line[]>('detailData')
      if (changed?.length) lines.value = changed
    },
  }
}

interface LineList<Line, Goods> {
  /** Names the answer to the editor. */
  key: string
  /** Makes lines of newly picked goods. */
  make: (goods: Goods[]) => Line[]
  /** The field that only stored lines fill. */
  id: keyof Line
}

/** The line list: it opens on the goods of a pick, or on all lines of the editor. */
export function useLineList<Line extends BillRecord, Goods>({
  key,
  make,
  id,
}: LineList<Line, Goods>) {
  const { backRefresh, backRefreshTwoPages } = useRefresh()
  const { showToast } = usePageView()
  const ask = useAsk()
  const { isView, editMore } = usePage()!.query

  const picked = takeStored<{ value: Goods[] }>('pluList')
  const opened = picked ? make(picked.value) : (takeStored<Line[]>('detailData') ?? [])
  const lines = ref(opened) as Ref<Line[]>
  const removed: Line[] = []

  return {
    lines,
    viewOnly: isView === 'true',

    async remove(line: Line) {
      if (!(await ask('是否删除？'))) return
      lines.value = lines.value.filter((other) => other !== line)
      if (line[id]) removed.push(line)
      showToast('删除成功')
    },

    /** Gives the lines to the editor, which may lie below the picker. */
    handBack() {
      if (!storage.set('detailData', toSend(lines.value))) return
      const answer = JSON.stringify({
        key,
        col: key,
        backData: [],
        DeleteArr: toSend(removed),
        editMore: editMore === 'true',
      })
      if (picked) backRefreshTwoPages(answer)
      else backRefresh(answer)
    },

    /** Leaves without a change. */
    close: () => backRefresh(),
  }
}
