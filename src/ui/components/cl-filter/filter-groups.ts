export interface FilterOption {
  title: string
  value: string | number
  /** 1 while the option is chosen. */
  condition?: number
}

export interface FilterGroup {
  /** What the filter bar shows; pages put the chosen option's title here. */
  title?: string
  /** The group's name over its options. */
  flag?: string
  value: string | number
  /** 1 while one of the options is chosen. */
  condition?: number
  /** Takes several options, where the filter allows it. */
  isMore?: boolean
  isUnRequired?: boolean
  data: FilterOption[]
}

const isChosen = ({ condition }: FilterOption) => condition === 1

/** A tap on an option: the records that the page handed over change in place. */
export function toggleOption(
  groups: FilterGroup[],
  group: FilterGroup,
  option: FilterOption,
  several: boolean,
) {
  const { data } = groups.find(({ value }) => value === group.value) ?? group
  if (!several) {
    for (const other of data)
      if (other.value !== option.value && isChosen(other)) other.condition = 0
  }
  option.condition = isChosen(option) ? 0 : 1
  group.condition = data.some(isChosen) ? 1 : 0
}

/** Gives what puts back the present choices, also among options that have come meanwhile. */
export function keepChoices(groups: FilterGroup[]) {
  const kept = groups.map(({ value, title, data }) => {
    const chosen = data.filter(isChosen).map((option) => option.value)
    return { value, title, chosen }
  })
  return (shown: FilterGroup[]) => {
    for (const { value, title, chosen } of kept) {
      const group = shown.find((other) => other.value === value)
      if (!group) continue
      for (const option of group.data) option.condition = Number(chosen.includes(option.value))
      Object.assign(group, { title, condition: Number(group.data.some(isChosen)) })
    }
  }
}

export const findUnanswered = (groups: FilterGroup[]) =>
  groups.find(({ isUnRequired, data }) => !isUnRequired && !data.some(isChosen))
