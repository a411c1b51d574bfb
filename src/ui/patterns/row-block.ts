import { defineComponent, Fragment, h, onMounted, ref, type PropType, type VNode } from 'vue'
import { afterFrame } from '@/platform/frame'

/** The list's slot, which knows the type of its rows. */
type DrawRow = (place: never) => VNode[]

/**
 * Some rows of a list. They are drawn anew when they change, not when others come after them, and cost
 * nothing while they are out of sight.
 */
export default defineComponent({
  props: {
    rows: { type: Array as PropType<readonly unknown[]>, required: true },
    /** The place of the first one in the whole list. */
    from: { type: Number, required: true },
    /** What tells a row from the others, where it has no `id`. */
    rowKey: Function as PropType<(row: never) => PropertyKey>,
    draw: { type: Function as PropType<DrawRow>, required: true },
  },
  setup(props) {
    const drawRow = (row: unknown, place: number) => {
      const index = props.from + place
      const key = props.rowKey?.(row as never) ?? (row as { id?: PropertyKey }).id ?? index
      return h(Fragment, { key }, props.draw({ row, index } as never))
    }
    /** Those that fill a phone's screen come first, the others with the next picture. */
    const drawn = ref(props.from ? Infinity : 6)
    onMounted(() => afterFrame(() => (drawn.value = Infinity)))
    return () => {
      const style = { containIntrinsicHeight: `auto ${props.rows.length * 300}rpx` }
      return h('div', { class: 'row-block', style }, props.rows.slice(0, drawn.value).map(drawRow))
    }
  },
})
