import type { Step } from '@/pages/shrinkmgt/components/unload/step-flow.vue'
import type { Trip } from './trip'

/** How the tanker gets the seals for its way on. Which ones are due isn't guessed. */
export function leavingSteps({ place }: Trip, toStation: Step[], toDepot: Step[]): Step[] {
  if (!place.need.loaded) return [{ title: '离站铅封', need: place.need }]
  return place.goesOn ? toStation : toDepot
}
