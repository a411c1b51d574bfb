import type { CheckArea } from '../../src/service/deviceapi/integrity'

type Areas = readonly (readonly [title: string, code: string, ...items: string[]])[]

/** What a station looks at, area by area. An item may end in a hint after "|". */
const weekly: Areas = [
  [
    '加油区',
    'A01',
    '加油机外观与密封|无渗漏，铅封完好',
    '加油枪与拉断阀',
    '罩棚照明与立柱防撞',
    '灭火器与消防沙',
  ],
  ['埋地罐区', 'A02', '人孔井与操作井|井内无油、无积水', '通气管与阻火器', '液位仪报警记录'],
  ['卸油区', 'A03', '静电接地报警器|夹子导通，报警正常', '卸油口密封与标识'],
  ['配电间', 'A04', '配电柜接线与标识', '柴油发电机试运行|空载运行五分钟'],
]

const daily: Areas = [
  ['加油区', 'A01', '加油机运行', '现场卫生与警示标识'],
  ['便利店', 'B01', '收银终端与监控', '冷柜温度|0至8摄氏度'],
]

const areasOf = (areas: Areas, departCode: string, firstColumn: number) => {
  let column = firstColumn
  return areas.map(([qymc, xsqy, ...items], index) => ({
    id: firstColumn + index,
    qymc,
    xsqy,
    departCode,
    fields: items.map((item) => {
      const [columnTitle, remark = ''] = item.split('|')
      return { columnTitle, remark, columnName: `col${column++}` }
    }),
  }))
}

/** The check lists by the kind of inspection: "1" weekly, "2" daily. */
export const areas: Record<string, (departCode: string) => CheckArea[]> = {
  1: (departCode) => areasOf(weekly, departCode, 11),
  2: (departCode) => areasOf(daily, departCode, 51),
}

/** Inspections of the first station: kind, days ago, and what was found at an item, if anything. */
export const history = [
  ['1', 0, 'col14', '一具灭火器压力不足', 'reported'],
  ['1', 0, 'col16', '通气管阻火器积尘', 'reported'],
  ['1', 7, 'col15', '操作井内有少量积水', 'rectifying'],
  ['1', 7, 'col19', '卸油口标识褪色', 'done'],
  ['2', 0, 'col54', '冷柜温度偏高，显示9摄氏度', 'reported'],
  ['2', 1, 'col52', '二号岛警示标识缺失', 'rectifying'],
  ['2', 2, '', '', ''],
] as const
