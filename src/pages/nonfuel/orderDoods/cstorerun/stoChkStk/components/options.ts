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
