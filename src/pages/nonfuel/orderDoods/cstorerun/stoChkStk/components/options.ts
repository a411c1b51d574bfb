import { service } from '@/service'

/** How an organisation wants its stock-takes done. */
export async function readOption(orgCode: string, optionCode: string, defaultValue: unknown) {
  const { data } = await service.CstorerunapiDpro.getSysOptionValue<{ optionValue: unknown }>({
    orgCode,
    optionCode,
    defaultValue,
  })
  return String(data.optionValue)
}

/** "0": only goods in a stock-take's range may be counted for it; "1": others after a question. */
export const readScope = (orgCode: string) => readOption(orgCode, 'Sto_Chk_Out_Scope', 0)
