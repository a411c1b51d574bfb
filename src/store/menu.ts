import { defineStore } from 'pinia'
import { ref } from 'vue'
import { appConfig } from '@/config/app-config'
import { httpRequest, type ApiResponse } from '@/config/request'
import { storage } from '@/platform/storage'

export interface MenuEntry {
  id: number
  /** 0 for an entry at the top. */
  parentId: number
  /** 1 a group, 2 a page, 3 a permission. */
  type: number
  level: number
  name: string
  icon: string
  /** A page's path, or a permission's key. */
  router?: string
  showOrder: number
  showFlag?: number
  keepAliveFlag?: number
}

/** One of the user's favourites. */
export interface CommonMenuEntry {
  id: number
  userId: string
  orgCode: string
  menuId: number
  showOrder: number
}

function fetchList<T>(method: string) {
  const url = `${appConfig.host}/sysmgtapi/bc-userauth/user/${method}?appCode=C05`
  return httpRequest<ApiResponse<T[] | null>>({ url })
}

export const useMenuStore = defineStore('menu', () => {
  const menuList = ref(storage.get<MenuEntry[]>('menu.menuList') ?? [])
  const commonList = ref(storage.get<CommonMenuEntry[]>('menu.commonList') ?? [])

  function setMenuList(list: MenuEntry[]) {
    menuList.value = list
    storage.set('menu.menuList', list)
  }

  function setCommonList(list: CommonMenuEntry[]) {
    commonList.value = list
    storage.set('menu.commonList', list)
  }

  return {
    /** Everything that the user may open or do. */
    menuList,
    commonList,
    setMenuList,
    setCommonList,

    async get() {
      const [menus, favourites] = await Promise.all([
        fetchList<MenuEntry>('getUserMenuList'),
        fetchList<CommonMenuEntry>('getUserCommonMenuList'),
      ])
      setMenuList(menus.data ?? [])
      setCommonList(favourites.data ?? [])
    },

    addCommonList(entries: CommonMenuEntry[]) {
      setCommonList([...commonList.value, ...entries])
    },
    removeCommonList(menuIds: number[]) {
      setCommonList(commonList.value.filter(({ menuId }) => !menuIds.includes(menuId)))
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
