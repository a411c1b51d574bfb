import type { RiskEvent } from '@/service/riskmgtapi/riskEvents'

/** Events of this level are handled on a computer. */
export const highestRisk = 4

const levelTypes: Record<string, string> = { 1: 'success', 2: 'primary', 3: 'warning' }
export const levelType = ({ riskLevel }: RiskEvent) => levelTypes[riskLevel] ?? 'error'

/** An event that nobody has checked may come without one. */
export const statusOf = ({ eventsStatus }: RiskEvent) => Number(eventsStatus ?? 0)

const statusColours: Record<string, string> = {
  0: '#FFA940',
  1: '#FF7700',
  2: 'success',
  3: 'error',
}
export const statusColour = (event: RiskEvent) => statusColours[statusOf(event)] ?? ''

export const awaitsCheck = (event: RiskEvent) => [0, 3].includes(statusOf(event))
