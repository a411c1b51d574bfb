import { shallowRef } from 'vue'
import { service } from '@/service'
import type { RiskCode } from '@/service/riskmgtapi/riskDict'

/** The names of a kind of risk codes. They may arrive after the rows that carry the codes. */
export function useCodeNames(type: 'RISK_LEVEL' | 'SCENE_EVENT_TREE' | 'RISK_TYPE_TREE') {
  const codes = shallowRef<RiskCode[]>([])
  service.RiskDicts.riskLevel({ type }).then(
    ({ data }) => (codes.value = data?.[0]?.children ?? []),
    () => {},
  )
  return (code: unknown) =>
    codes.value.find((known) => String(known.code) === String(code))?.value ?? ''
}
