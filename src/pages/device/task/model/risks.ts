/*
 * Splits risks by type and by whether they can be ticked; `inGroups` drops risks whose type has no
 * group.
 */
import type { Risk } from '@/service/deviceapi/task'

export const riskGroups = [
  { riskType: 1, label: '作业风险' },
  { riskType: 0, label: '其他风险' },
  { riskType: 2, label: '着火源' },
] as const

export type RiskGroup = (typeof riskGroups)[number]

export function risksOf(risks: readonly Risk[], { riskType }: RiskGroup) {
  const own = risks.filter((risk) => Number(risk.riskType) === riskType)
  const isTicked = ({ displayControl }: Risk) => Number(displayControl) === 1
  // `inGroups` reads these values in order, so `ticked` must stay the first key.
  return { ticked: own.filter(isTicked), described: own.filter((risk) => !isTicked(risk)) }
}

/** Group by group, the ticked ones first. */
export const inGroups = (risks: readonly Risk[]) =>
  riskGroups.flatMap((group) => Object.values(risksOf(risks, group)).flat())
