import { shallowRef } from 'vue'
import { usePageTimer } from '@/platform/pages'
import { service } from '@/service'
import type { RiskCode } from '@/service/riskmgtapi/riskDict'
import { isSame } from '@/utils/records'

/** The names of a kind of risk codes. They may arrive after the rows that carry the codes. */
export function useCodeNames(type: 'RISK_LEVEL' | 'SCENE_EVENT_TREE' | 'RISK_TYPE_TREE') {
  const codes = shallowRef<RiskCode[]>([])
  const later = usePageTimer()

  /** Those that couldn't be had are asked for again, less and less often. */
  function load(pause = 3000) {
    service.RiskDicts.riskLevel({ type }).then(
      ({ data }) => (codes.value = data?.[0]?.children ?? []),
      () => later(() => load(2 * pause), pause),
    )
  }
  load()

  return (code: unknown) => codes.value.find((known) => isSame(known.code, code))?.value ?? ''
}
