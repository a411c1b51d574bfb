import { service } from '@/service'
import type { NameListEntry, NameListTypeNode } from '@/service/riskmgtapi/namelistView'
import { toLabelMap } from '@/utils/records'
import { loadRuleNames, nameCodes } from './name-lists'

const whiteList = '2'

/** Answers a function that names the codes of the library's entries. */
export async function libraryNames({ typeCode = '', typeWay }: NameListTypeNode) {
  const [{ data }, rules] = await Promise.all([
    service.nameListView.init({ typeCode, isNewNamelist: 1 }),
    String(typeWay) === whiteList && loadRuleNames(typeCode),
  ])
  const dimensions = toLabelMap(
    [...(data?.currentDims ?? []), ...(data?.currentSubDims ?? [])],
    'dimField',
    'dimName',
  )
  return (entry: NameListEntry): NameListEntry => ({
    ...entry,
    namelistDim: dimensions[entry.namelistDim ?? ''] || entry.namelistDim,
    immuneRule: rules
      ? nameCodes(entry.immuneRule, rules, (code) => `${code}(已删除)`)
      : entry.immuneRule,
  })
}
