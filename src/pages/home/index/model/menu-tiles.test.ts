import { expect, test } from 'vitest'
import { pageRecords } from '@/config/page-table'
import type { CommonMenuEntry, MenuEntry } from '@/store'
import { catalogue } from './menu-catalogue'
import { favouriteTiles, menuGroups } from './menu-tiles'

const menu = (id: number, parentId: number, type: number, name: string, icon = '') =>
  ({ id, parentId, type, name, icon }) as MenuEntry
const favourite = (id: number, menuId: number, showOrder: unknown) =>
  ({ id, menuId, showOrder }) as CommonMenuEntry

test('every entry of the catalogue has its picture and leads to a page or an action', () => {
  const pictures = Object.keys(import.meta.glob('/public/static/image/**/*'))
  const links = [...pageRecords.map(({ route }) => `/${route}`), 'scanUpload', 'recommendCardALi']
  const broken = catalogue.filter(
    ({ icon, link }) =>
      !pictures.includes(`/public${icon}`) || !links.includes(link.split('?')[0]!),
  )
  expect(broken).toEqual([])
})

test('favourites follow the order of their numbers, whatever the back end sends', () => {
  const menus = [menu(1, 9, 2, '日结审核', 'MenuCheckDay'), menu(2, 9, 2, '旧功能', 'Unknown')]
  const tiles = favouriteTiles(menus, [favourite(71, 1, '10'), favourite(72, 2, '9')])
  expect(tiles).toMatchObject([
    { name: '旧功能', commonId: 72, iconUrl: undefined, link: undefined },
    { name: '日结审核', commonId: 71, link: '/pages/generalmgt/endDayManage/index' },
  ])
})

test('groups have their fixed order and hold what the app knows', () => {
  const menus = [
    menu(2, 1, 1, '门店管理'),
    menu(3, 1, 1, '运营管理'),
    menu(5, 1, 1, '别的应用'),
    menu(6, 3, 2, '日结审核', 'MenuCheckDay'),
    menu(7, 3, 2, '旧功能', 'Unknown'),
    menu(8, 6, 3, '日结审核', 'MenuCheckDay'),
    menu(9, 3, 1, '更多'),
  ]
  expect(menuGroups(menus, [favourite(71, 6, 1)])).toMatchObject([
    {
      name: '运营管理',
      children: [
        { id: 6, commonId: 71 },
        { id: 9, link: undefined },
      ],
    },
    { name: '门店管理', children: [] },
  ])
})
