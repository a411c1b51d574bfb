import { ref, shallowRef, toRaw, type Ref } from 'vue'
import { router } from '@/app/router'
import { defineHandover, usePageView } from '@/context'
import { NothingToShow, pageBelow } from '@/platform/pages'
import { readFirst } from '@/request/errors'
import type { GoodsRefRow } from '@/service/nonfuel/orderDoods/ref-rows'
import { useAsk } from '@/ui/patterns/ask'
import { mergeOwn } from '@/utils/merge-own'
import { lineId, packFields, toSend, type BillRecord } from './bill'

/** Goods on their way from a picker to the line list, which makes lines of them for the bill below. */
export const pickedGoods = defineHandover<GoodsRefRow[]>('pickedGoods')

interface LineList<Line> {
  /** The page that shows them all. */
  page: string
  /** The field that only stored lines fill. */
  id?: keyof Line
  /** Makes lines of newly picked goods. */
  make?: (goods: GoodsRefRow[]) => Line[]
}

/**
 * The way of a bill's lines to the page that lists them all, and back. Declared once for each kind of
 * bill, beside its lines, and used by both pages:
 *
 *     const returnLines = defineBillLines<ReturnLine>('returnLines', { page: '…/returnList' })
 *     const { lines, openList } = returnLines.useEditor()
 *     const { lines, handBack } = returnLines.useList()
 *
 * They belong to the editor that has opened the list, and go to no other.
 */
export function defineBillLines<Line extends BillRecord>(
  name: string,
  { page, id, make = () => [] }: LineList<Line>,
) {
  const way = defineHandover<
    { lines: Line[]; viewOnly: boolean },
    { lines: Line[]; removed: Line[]; isAddition: boolean }
  >(name)

  /**
   * By what lines are known: stored ones by their id, as others may pack them differently; new ones by
   * their goods, under which a failed save may have stored them since the bill was opened.
   */
  function keyAmong(now: Line[], opened: Line[]) {
    const goodsOf = (line: object) => lineId({ ...line })
    const idOf = (line: object) => id && (line as Line)[id]
    const before = new Set(opened.map(idOf))
    const since = now.filter((line) => !before.has(idOf(line)))
    const ids = new Map(since.map((line) => [goodsOf(line), idOf(line)]))
    return (line: object) => idOf(line) || ids.get(goodsOf(line)) || goodsOf(line)
  }

  return {
    /** For the picker that adds goods. */
    page,

    /** `stored` gets the lines that the back end has of the bill; a new bill has none. */
    useEditor(stored?: () => Promise<Line[]>) {
      const lines = shallowRef<Line[]>([])
      /** As they were opened, and what failed saves may have stored since. */
      let known: Line[][] = [[]]
      /** Stored lines that the user removed since the editor opened; the next save deletes them. */
      const removed: Line[] = []

      way.onReturn((handed) => {
        lines.value = handed.isAddition ? [...lines.value, ...handed.lines] : handed.lines
        removed.push(...handed.removed)
      })

      const openList = (viewOnly = false) =>
        way.open(page, { lines: toSend(lines.value), viewOnly })

      const load = async () => {
        if (!stored) return
        lines.value = await stored()
        known = [lines.value]
      }

      /** For a save of all lines: those that others have changed meanwhile stay as they are now. */
      const merged = async () => {
        if (!stored) return lines.value
        const now = await readFirst(stored())
        const keyOf = keyAmong(now, known[0]!)
        const all = mergeOwn(known, lines.value, now, { idOf: keyOf, together: packFields })
        const kept = new Set(all.map(keyOf))
        // Those that a failed save has added may have been taken out since.
        removed.splice(0, removed.length, ...now.filter((line) => !kept.has(keyOf(line))))
        known.push(lines.value)
        return all
      }

      return { lines, removed, load, merged, openList }
    },

    /** The list opens on all lines of the editor, or on the goods of a pick that are to be added. */
    useList() {
      const { showToast } = usePageView()
      const ask = useAsk()
      const picked = pickedGoods.find()
      const opened = picked ? { lines: make(picked), viewOnly: false } : way.take()
      // After a reload the editor is gone, and the lines have no bill any more.
      if (!opened.viewOnly && !pageBelow(picked ? 2 : 1)) throw new NothingToShow()
      const giveBack = picked ? way.useReturnOver() : way.useReturn()

      const lines = ref(opened.lines) as Ref<Line[]>
      const removed: Line[] = []

      return {
        lines,
        viewOnly: opened.viewOnly,

        async remove(line: Line) {
          if (!(await ask('是否删除？'))) return
          lines.value = lines.value.filter((other) => other !== line)
          if (id && line[id]) removed.push(toRaw(line))
          showToast('删除成功')
        },

        handBack: () =>
          giveBack({
            lines: toSend(toRaw(lines.value)),
            removed: toSend(removed),
            isAddition: !!picked,
          }),

        /** Leaves without a change. */
        close: () => router.back(),
      }
    },
  }
}

/** The goods of a bill in its editor. */
export type BillGoods<Line extends BillRecord> = ReturnType<
  ReturnType<typeof defineBillLines<Line>>['useEditor']
>

/** What a page that lists all lines of a bill does with them. */
export type BillLineList<Line extends BillRecord> = ReturnType<
  ReturnType<typeof defineBillLines<Line>>['useList']
>
