import type { PageNeed } from '@/context/page-needs'
import type { Step } from '@/pages/shrinkmgt/components/unload/step-flow.vue'
import type { Trip } from './trip'

/** How the tanker gets the seals for its way on. Which ones are due, and of what, isn't guessed. */
export function leavingSteps(
  { place, delivery, orders }: Trip,
  toStation: Step[],
  toDepot: Step[],
): Step[] {
  const wait = (need: PageNeed): Step[] => [{ title: '离站铅封', need }]
  if (!place.need.loaded) return wait(place.need)
  if (!orders.length) return wait(delivery.need)
  return place.goesOn ? toStation : toDepot
}
