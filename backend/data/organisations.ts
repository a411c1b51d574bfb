/** "20" a province, "30" a city, "60" a depot, "80" a station. */
export type OrgType = '20' | '30' | '60' | '80'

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

const cities = [
  {
    name: '杭州',
    at: [120.1614, 30.2799],
    stations:
      '天目山 文三 莫干山 秋涛 之江 转塘 留下 半山 九堡 丁桥 三墩 笕桥 袁浦 滨康 时代大道 萧山北 临平东 瓶窑',
  },
  {
    name: '宁波',
    at: [121.5503, 29.8746],
    stations: '环城北 百丈 药行街 鄞县大道 通途 江南 北仑港 镇海西 骆驼 慈城 东钱湖 奉化北',
  },
  {
    name: '绍兴',
    at: [120.5802, 30.0303],
    stations: '胜利 解放北 越西 袍江 柯桥东 齐贤 上虞南 诸暨北 嵊州 新昌西',
  },
] as const

const province = 'S-33'

/** A province with its cities, stations and one depot. */
export function createOrganisations(): Organisation[] {
  const made: Organisation[] = []
  const add = (
    code: string,
    parentCode: string,
    type: OrgType,
    shortName: string,
    [longitude, latitude]: readonly [number, number],
  ) =>
    made.push({
      id: String(330001 + made.length),
      code,
      name: type === '80' || type === '60' ? shortName : `${shortName}石油分公司`,
      shortName,
      orgType: type,
      type,
      parentCode,
      longitude,
      latitude,
    })

  add(province, 'S', '20', '浙江', cities[0].at)
  cities.forEach(({ name, at, stations }, index) => {
    const city = `${province}-${String(index + 1).padStart(2, '0')}`
    add(city, province, '30', name, at)
    stations.split(' ').forEach((station, place) => {
      const angle = place * 2.4
      const distance = 0.012 * Math.sqrt(place + 1)
      add(`${city}-${String(place + 1).padStart(3, '0')}`, city, '80', `${name}${station}加油站`, [
        Number((at[0] + distance * Math.cos(angle)).toFixed(6)),
        Number((at[1] + distance * Math.sin(angle)).toFixed(6)),
      ])
    })
  })
  add(`${province}-01-K01`, `${province}-01`, '60', '杭州康桥油库', [120.1533, 30.3561])
  return made
}
