import type { PermRequest } from '@/context'
import type { ConditionPage, Rows } from '@/request'
import type { DictEntry } from '@/store'
import type { RowAction } from '@/ui/patterns/row-action'
import type { CardField } from './card-lines'

/** Where an action says nothing after its success, the list says its name with "成功". */
export type BillAction<Bill> = RowAction<Bill> & {
  /** What messages call it, where that isn't the button's text. */
  name?: string
  /** It isn't what usually comes next with a bill. */
  aside?: boolean
  /** The right that the user needs. */
  perm?: PermRequest
}

/** One of the stores' lists of bills. */
export interface BillList<Bill> {
  page: (query: ConditionPage) => Promise<{ data?: Rows<Bill> }>
  /** All filters of the back end in its order, the empty ones too. */
  filters: (search: string, status: string) => Record<string, string>
  /** Hint of the search box; a list without one has no search. */
  searchHint?: string
  /** States by which the list is divided, or the dictionary that they are made of. */
  tabs: readonly DictEntry[] | { dictionary: string; make: (entries: DictEntry[]) => DictEntry[] }
  /** The state that shows first; that of the first tab where absent. */
  opensOn?: string
  /** The page of a bill reads it by itself, or only shows it; others get it as it is now. */
  opensAtOnce?: boolean
  /** A pull also goes back to the first tab. */
  pullsToFirst?: boolean
  /** Number and state head a bill's card. */
  fields: readonly [number: CardField, state: CardField, ...others: CardField[]]
  /** What stands after a bill's number. */
  mark?: (bill: Bill) => string | undefined
  actions?: readonly BillAction<Bill>[]
  /** Under the card, which a swipe uncovers; locked on bills that don't offer it. */
  removal?: BillAction<Bill>
  failureIcon?: string
}

/** In place of a dictionary: a state is called what its tab is called, and nothing without a tab. */
export const likeItsTab = 'tab'

export const allStates: DictEntry = { label: '全部', value: '' }
