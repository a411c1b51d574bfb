import { service } from '@/service'
import { toLabelMap } from '@/config/utils/records'
import { loadRuleNames, nameCodes, type NameListEntry } from './name-lists'

/** A library of names, or a group of libraries. */
export interface NameListTypeNode {
  groupName?: string
  children?: NameListTypeNode[]
  typeCode?: string
  typeName?: string
  /** "2" for a white list. */
  typeWay?: string
}

interface Dimensions {
  currentDims?: object[]
  currentSubDims?: object[]
}

const whiteList = '2'

/** Answers a function that names the codes of the library's entries. */
export async function libraryNames({ typeCode = '', typeWay }: NameListTypeNode) {
  const [{ data }, rules] = await Promise.all([
    service.nameListView.init<Dimensions | null>({ typeCode, isNewNamelist: 1 }),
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
