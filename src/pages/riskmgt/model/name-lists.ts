import { reactive } from 'vue'
import { checkPerm, defineHandover } from '@/context'
import { service } from '@/service'
import type { NameListEntry } from '@/service/riskmgtapi/namelistView'
import type { LabelRow } from '@/ui/patterns/label-rows.vue'
import { toLabelMap } from '@/utils/records'

/** An entry of the library, on its way to the page that shows it. */
export const openedEntry = defineHandover<NameListEntry>('entry')

/** A disabled entry may come without one. */
export const stateOf = ({ namelistStatus }: NameListEntry) => Number(namelistStatus ?? 0)
export const stateName = (entry: NameListEntry) => ({ 0: '禁用', 1: '启用' })[stateOf(entry)] ?? ''

export const mainRows = (entry: NameListEntry): LabelRow[] => [
  { label: '名单库名称', value: entry.typeName },
  { label: '名单维度', value: entry.namelistDim },
  { label: '名单值', value: entry.namelistValue },
  { label: '名单状态', value: stateName(entry), color: '#FF7700' },
]

type Names = Record<string, string>

/** The names of codes joined by ",". One without a name is left out unless `unknown` has a text. */
export function nameCodes(
  codes: NameListEntry['immuneRule'],
  names: Names,
  unknown: (code: string) => string = () => '',
): string {
  const listed = String(codes ?? '').split(',')
  const texts = listed.map((code) => names[code] || (code && unknown(code)))
  return texts.filter(Boolean).join(',')
}

export async function loadRuleNames(library: string): Promise<Names> {
  const { data } = await service.nameListView.getWhiteRules(library)
  return toLabelMap(data, 'code', 'value')
}

/** Names the white-list rules of entries from several libraries; until they are known, by code. */
export function useRuleNames() {
  const libraries = reactive(new Map<string, Names>())

  return {
    learn(entries: (NameListEntry | undefined)[]) {
      const named = entries.filter((entry) => entry?.immuneRule && entry.namelistType)
      for (const library of new Set(named.map((entry) => entry!.namelistType!))) {
        if (libraries.has(library)) continue
        libraries.set(library, {})
        loadRuleNames(library).then(
          (names) => libraries.set(library, names),
          () => libraries.delete(library),
        )
      }
    },
    rulesOf: ({ immuneRule, namelistType = '' }: NameListEntry) =>
      nameCodes(immuneRule, libraries.get(namelistType) ?? {}) || immuneRule,
  }
}

/** What may be done with entries of the library; `status` is the one that they get. */
const entryChanges = [
  {
    text: '禁用',
    type: 'error',
    permission: 'namelist:off',
    status: 0,
    refusal: '请选择启用状态的名单',
    question: '确定禁用这条名单吗？',
  },
  {
    text: '启用',
    type: 'primary',
    permission: 'namlist:on',
    status: 1,
    refusal: '请选择禁用状态的名单',
    question: '确定启用这个名单吗？',
  },
] as const

export type EntryChange = (typeof entryChanges)[number]

export const permittedChanges = () => entryChanges.filter(({ permission }) => checkPerm(permission))
