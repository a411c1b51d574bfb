import type { CommonMenuEntry, MenuEntry } from '@/store'
import { isSame } from '@/utils/records'
import { catalogue } from './menu-catalogue'

/** A menu entry as the workbench shows it. Without a catalogue entry it has neither picture nor link. */
export interface MenuTile {
  id: MenuEntry['id']
  name: string
  iconUrl?: string
  link?: string
  /** Id and place of its record among the favourites. */
  commonId?: CommonMenuEntry['id']
  /** As the back end has it, be it a text. */
  showOrder?: number | string
}

export interface MenuGroup {
  id: MenuEntry['id']
  name: string
  children: MenuTile[]
}

const groupNames = [
  '运营管理',
  '门店管理',
  '会员营销',
  'Brisvale推广码',
  '非油管理',
  '风控管理',
  '设备智管',
  '油库管理',
  '帮助手册',
]

const entryOf = ({ icon }: MenuEntry) => catalogue.find(({ name }) => name === icon)

function toTile(menu: MenuEntry, favourites: CommonMenuEntry[]): MenuTile {
  const entry = entryOf(menu)
  const favourite = favourites.find(({ menuId }) => isSame(menuId, menu.id))
  return {
    id: menu.id,
    name: menu.name,
    iconUrl: entry?.icon,
    link: entry?.link,
    commonId: favourite?.id,
    showOrder: favourite?.showOrder,
  }
}

/** The user's favourites in the user's own order. */
export function favouriteTiles(menus: MenuEntry[], favourites: CommonMenuEntry[]): MenuTile[] {
  return menus
    .map((menu) => toTile(menu, favourites))
    .filter(({ commonId }) => commonId !== undefined)
    .sort((one, other) => Number(one.showOrder ?? 0) - Number(other.showOrder ?? 0))
}

/** Everything that the user may open, in groups. */
export function menuGroups(menus: MenuEntry[], favourites: CommonMenuEntry[]): MenuGroup[] {
  const known = menus.filter((menu) => menu.type === 1 || (menu.type === 2 && entryOf(menu)))
  const ids = new Set(known.map(({ id }) => String(id)))
  const groups = known.filter(({ type, parentId }) => type === 1 && !ids.has(String(parentId)))

  return groupNames.flatMap((name) => {
    const group = groups.find((one) => one.name === name)
    if (!group) return []
    const children = known.filter(({ parentId }) => isSame(parentId, group.id))
    return { id: group.id, name, children: children.map((menu) => toTile(menu, favourites)) }
  })
}
