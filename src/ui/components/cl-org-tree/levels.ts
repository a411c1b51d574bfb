import { computed, ref, shallowReactive, shallowRef } from 'vue'

export interface Organisation {
  code: string
  shortName: string
  /** "20" a region, "30" a city, "80" a station; children have it as `orgType`. */
  type?: string
  orgType?: string
}

const allLevels = [
  { label: '地区', value: '20' },
  { label: '地市', value: '30' },
  { label: '网点', value: '80' },
]

/** The way down from one organisation, level by level. */
export function useLevels(
  root: Organisation,
  /** Each level can be left open, and an open level is the organisation above it. */
  withAll: boolean,
  fetchChildren: (code: string) => Promise<Organisation[]>,
) {
  const levels = allLevels.filter(({ value }) => Number(value) > Number(root.type))
  /** What is chosen on each level, from the top; a level left open ends it. */
  const path = shallowRef<Organisation[]>([])
  const current = ref(0)
  const children = shallowReactive<Record<string, Organisation[]>>({})
  const fetching = ref<string>()

  const parent = computed(() => (current.value ? path.value[current.value - 1]?.code : root.code))

  const choices = computed(() => {
    const all = { code: parent.value ?? '0', shortName: '全部' }
    const below = parent.value ? children[parent.value] : []
    if (!below) return []
    return withAll ? [all, ...below] : below
  })

  async function open(level: number) {
    current.value = level
    const code = parent.value
    if (!code || children[code]) return
    fetching.value = code
    try {
      children[code] = await fetchChildren(code)
    } catch {
      // The level stays empty; opening it again asks again.
    } finally {
      if (fetching.value === code) fetching.value = undefined
    }
  }

  return {
    levels,
    current,
    choices,
    loading: computed(() => !!fetching.value && fetching.value === parent.value),
    selected: computed(() => path.value[current.value]?.code ?? parent.value ?? '0'),
    /** The lowest organisation chosen, or the one where the way starts. */
    chosen: computed(() => path.value.at(-1) ?? root),
    open,
    /** Opens the level of the lowest choice. */
    reopen: () => open(Math.max(0, path.value.length - 1)),
    choose(organisation: Organisation) {
      const above = path.value.slice(0, current.value)
      const isAll = withAll && organisation === choices.value[0]
      path.value = isAll ? above : [...above, organisation]
    },
    reset() {
      path.value = []
      return open(0)
    },
  }
}
