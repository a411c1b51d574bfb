/** "20" a province, "30" a city, "60" a depot, "80" a station. */
export type OrgType = '20' | '30' | '60' | '80'

/**
 * The tree is held by codes: parentCode names the code of the organisation above. The fields
 * orgType and type carry the same value.
 */
export interface Organisation {
  id: string
  code: string
  name: string
  shortName: string
  orgType: OrgType
  type: OrgType
  parentCode: string
  longitude: number
  latitude: number
}

/**
 * Station names are split at single spaces, and their position gives the code, so a name put in
 * the middle renumbers those after it. Coordinates are longitude first.
 */
const cities = [
  {
    name: '成都',
    at: [104.0657, 30.6595],
    stations:
      '天府大道 人民南路 武侯大道 蜀都大道 犀浦 郫都东 龙泉驿 双流西 华阳 新都南 温江 青白江 金牛坝 三圣乡 东坡路 西航港 洛带 大面',
  },
  {
    name: '绵阳',
    at: [104.6796, 31.4675],
    stations: '临园 剑门路 三江 科创园 青义 江油南 三台 安州 梓潼 小枧 塘汛 涪城东',
  },
  {
    name: '德阳',
    at: [104.398, 31.1269],
    stations: '长江路 泰山北路 旌东 广汉南 什邡 绵竹东 中江 罗江 黄许 孝泉',
  },
] as const

const province = 'S-51'

/** A province with its cities, stations and one depot. */
export function createOrganisations(): Organisation[] {
  // Ids count up from 510001 in the order of adding. The first city thus gets 510002, the id that
  // the delivery terms of orders use with code S-51-01.
  const made: Organisation[] = []
  const add = (
    code: string,
    parentCode: string,
    type: OrgType,
    shortName: string,
    [longitude, latitude]: readonly [number, number],
  ) =>
    made.push({
      id: String(510001 + made.length),
      code,
      name: type === '80' || type === '60' ? shortName : `${shortName}分公司`,
      shortName,
      orgType: type,
      type,
      parentCode,
      longitude,
      latitude,
    })

  add(province, 'S', '20', '四川', cities[0].at)
  cities.forEach(({ name, at, stations }, index) => {
    const city = `${province}-${String(index + 1).padStart(2, '0')}`
    add(city, province, '30', name, at)
    stations.split(' ').forEach((station, place) => {
      // Stations lie on a spiral around the city centre: a fixed turn of 2.4 radians, with the
      // distance growing by the square root, spreads them evenly without overlap. The first lies
      // 0.012 degrees east.
      const angle = place * 2.4
      const distance = 0.012 * Math.sqrt(place + 1)
      add(`${city}-${String(place + 1).padStart(3, '0')}`, city, '80', `${name}${station}加油站`, [
        Number((at[0] + distance * Math.cos(angle)).toFixed(6)),
        Number((at[1] + distance * Math.sin(angle)).toFixed(6)),
      ])
    })
  })
  // Added last, so that the depot shifts no station's id.
  add(`${province}-01-K01`, `${province}-01`, '60', '成都龙泉油库', [104.2746, 30.5566])
  return made
}
