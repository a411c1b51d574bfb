import { shallowReactive } from 'vue'
import { usePage, type Page } from '@/platform/pages'

/** Something that a page loads and can't be used without. */
export interface PageNeed {
  loading: boolean
  loaded: boolean
  failed: boolean
  /** The back end's words where it has refused it: asking again doesn't help. */
  refusal?: string
  /** It says in its own place that it is missing; the rest of the page can be used. */
  aside?: boolean
  /** Loads it again. */
  reload: () => unknown
}

const needsOf = new WeakMap<Page, Set<PageNeed>>()

/** All that the page needs. As long as something is missing, the page says so and sends nothing. */
export function usePageNeeds(): Set<PageNeed> {
  const page = usePage()
  const needs = (page && needsOf.get(page)) ?? shallowReactive(new Set<PageNeed>())
  if (page) needsOf.set(page, needs)
  return needs
}
