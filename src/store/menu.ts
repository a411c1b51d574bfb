import { defineStore } from 'pinia'
import { computed } from 'vue'
import { sessionOwner } from '@/app/session'
import { storage } from '@/platform/storage'
import { Refusal } from '@/request/errors'
import { service } from '@/service/at-start'
import type { CommonMenuEntry, MenuEntry } from '@/service/sysmgtapi/user'
import { isSame } from '@/utils/records'
import { sessionRef } from './session-ref'

interface Menus {
  menuList: MenuEntry[]
  commonList: CommonMenuEntry[]
}

/** The phone keeps them for a start without a network, with whose they are. */
const stored = () => ({
  owner: storage.get<string>('menu.owner') ?? '',
  value: {
    menuList: storage.get<MenuEntry[]>('menu.menuList') ?? [],
    commonList: storage.get<CommonMenuEntry[]>('menu.commonList') ?? [],
  },
})

export const useMenuStore = defineStore('menu', () => {
  const menus = sessionRef<Menus>(stored())
  const menuList = computed(() => menus.value?.menuList ?? [])
  const commonList = computed(() => menus.value?.commonList ?? [])

  function keep(changed: Partial<Menus>) {
    menus.value = { menuList: menuList.value, commonList: commonList.value, ...changed }
    const lists = Object.entries(menus.value)
    const fit = lists.every(([name, list]) => storage.set(`menu.${name}`, list))
    // What is stored in part is nobody's.
    storage.set('menu.owner', fit ? sessionOwner() : undefined)
  }

  /** What menus show of it: neither the entry at the top nor the banner. */
  const shownList = computed(() =>
    menuList.value
      .filter(({ parentId, name }) => Number(parentId ?? 0) !== 0 && name !== 'banner')
      .map((entry) => ({ ...entry, type: Number(entry.type), level: Number(entry.level) })),
  )

  const setMenuList = (list: MenuEntry[]) => keep({ menuList: list })
  const setCommonList = (list: CommonMenuEntry[]) => keep({ commonList: list })

  async function get() {
    const [{ data: menuList = [] }, favourites] = await Promise.all([
      service.user.menu(),
      // Whoever has none may be refused them; those that are known stay.
      service.user.commonMenu().catch((error) => {
        if (error instanceof Refusal) return { data: commonList.value }
        throw error
      }),
    ])
    keep({ menuList, commonList: favourites.data ?? [] })
  }

  return {
    /** Everything that the user may open or do. */
    menuList,
    shownList,
    commonList,
    setMenuList,
    setCommonList,
    get,
    /** Fetches them unless those of this user and organisation are known. */
    getMissing: async () => menus.value ?? get(),

    addCommonList(entries: CommonMenuEntry[]) {
      setCommonList([...commonList.value, ...entries])
    },
    removeCommonList(menuIds: CommonMenuEntry['menuId'][]) {
      const isRemoved = (menu: CommonMenuEntry) => menuIds.some((id) => isSame(id, menu.menuId))
      setCommonList(commonList.value.filter((menu) => !isRemoved(menu)))
    },
    editCommonList(
      entries: Pick<CommonMenuEntry, 'id' | 'menuId' | 'showOrder'>[],
      userId: string,
      orgCode: string,
    ) {
      setCommonList(
        entries.map(({ id, menuId, showOrder }) => ({ id, userId, orgCode, menuId, showOrder })),
      )
    },
  }
})
