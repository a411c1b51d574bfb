import type { FilterGroup, FilterOption } from '@/ui/components/cl-filter/filter-groups'
import { isSame } from '@/utils/records'

type Choice = Pick<FilterOption, 'title' | 'value'>

interface Group extends Omit<FilterGroup, 'data' | 'condition'> {
  options: readonly Choice[]
  /** What is chosen at first; nothing where absent. */
  chosen?: Choice['value'] | Choice['value'][]
}

/** A group of options for the filter over a list. */
export function filterGroup({ options, chosen, ...group }: Group): FilterGroup {
  const isChosen = ({ value }: Choice) => [chosen].flat().some((one) => isSame(one, value))
  const data = options.map((option) => ({ ...option, condition: Number(isChosen(option)) }))
  return { ...group, data, condition: Number(data.some(({ condition }) => condition)) }
}

export const chosenOptions = ({ data }: FilterGroup) =>
  data.filter(({ condition }) => condition === 1)

/** The value of a group that takes one option. */
export const chosenValue = (group: FilterGroup) => chosenOptions(group)[0]?.value

/** The bar shows what was chosen in place of the group's own title. */
export function showChoice(group: FilterGroup) {
  group.title = chosenOptions(group)[0]?.title ?? group.title
}

/** The groups with options that have come meanwhile; what the user has picked in the panel stays. */
export const withPicks = (fresh: FilterGroup[], shown: FilterGroup[]): FilterGroup[] =>
  fresh.map(({ data, ...group }, place) =>
    filterGroup({
      ...group,
      options: data,
      chosen: chosenOptions(shown[place]!).map(({ value }) => value),
    }),
  )
