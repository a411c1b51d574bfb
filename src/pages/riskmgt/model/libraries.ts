import { ifAny } from '@/context'
import { service } from '@/service'
import type { NameListEntry, NameListTypeNode } from '@/service/riskmgtapi/namelistView'
import { toLabelMap } from '@/utils/records'
import { nameCodes } from './name-lists'

const whiteList = '2'

/** Answers a function that names the codes of the library's entries. */
export async function libraryNames({ typeCode = '', typeWay }: NameListTypeNode) {
  const [{ data }, { data: rules }] = await Promise.all([
    ifAny(service.nameListView.init({ typeCode, isNewNamelist: 1 })),
    String(typeWay) === whiteList
      ? ifAny(service.nameListView.getWhiteRules(typeCode))
      : { data: undefined },
  ])
  const ruleNames = rules && toLabelMap(rules, 'code', 'value')
  const dimensions = toLabelMap(
    [...(data?.currentDims ?? []), ...(data?.currentSubDims ?? [])],
    'dimField',
    'dimName',
  )
  return (entry: NameListEntry): NameListEntry => ({
    ...entry,
    namelistDim: dimensions[entry.namelistDim ?? ''] || entry.namelistDim,
    immuneRule: ruleNames
      ? nameCodes(entry.immuneRule, ruleNames, (code) => `${code}(已删除)`)
      : entry.immuneRule,
  })
}
