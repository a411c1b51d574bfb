/**
 * Unfolds a compact table of convenience goods into the records that the stores work with.
 * createGoods flattens the groups into one list, and each item's position in that list yields its
 * ids, codes, barcode and picture, so inserting an item renumbers those behind it. Packings and
 * categories are derived from the same tables. The picture path names a shape and a hue, the two
 * arguments that drawPacking takes.
 */
const shelves: Record<string, string> = {
  '01': '饮料',
  '02': '休闲食品',
  '03': '方便食品',
  '04': '汽车用品',
  '05': '日用百货',
}

/** Code, name, look of the packing, and the goods: name, size, unit, units in a case, price, days. */
const groups = [
  [
    '0101',
    '饮用水',
    'bottle',
    [
      '冰泉天然水 550ml 瓶 24 2 540',
      '冰泉天然水 1.5L 瓶 12 4 540',
      '雪岭矿泉水 500ml 瓶 24 3 730',
      '苏打气泡水 480ml 瓶 15 5 365',
    ],
  ],
  [
    '0102',
    '茶与果汁',
    'bottle',
    [
      '青柑茉莉茶 500ml 瓶 15 4 365',
      '蜂蜜柚子茶 500ml 瓶 15 4 365',
      '鲜橙汁 1L 瓶 6 9.9 180',
      '山楂果汁 350ml 瓶 15 5.5 365',
    ],
  ],
  [
    '0103',
    '提神饮料',
    'can',
    [
      '维生素能量饮料 250ml 罐 24 6 540',
      '电解质水 330ml 罐 24 5 365',
      '即饮拿铁咖啡 268ml 罐 15 7 270',
      '冷萃黑咖啡 280ml 罐 15 8 270',
    ],
  ],
  ['0201', '饼干糕点', 'bag', ['海盐苏打饼干 200g 袋 20 7.8 300', '红豆小面包 180g 袋 12 9.9 45']],
  [
    '0202',
    '坚果零食',
    'bag',
    [
      '原味葵花籽 160g 袋 20 8.5 240',
      '每日坚果 175g 袋 16 29.9 240',
      '麻辣锅巴 208g 袋 16 6.5 240',
      '番茄味薯片 104g 袋 24 11.5 270',
    ],
  ],
  ['0301', '方便面', 'cup', ['红烧牛肉面 108g 桶 12 5 180', '酸菜鱼粉丝 115g 桶 12 7.5 240']],
  ['0302', '卤味熟食', 'bag', ['五香卤蛋 35g 个 40 2.5 180', '麻辣豆干 90g 袋 30 4.5 180']],
  [
    '0401',
    '养护用品',
    'jug',
    ['四季玻璃水 2L 桶 8 15 0', '车用尿素溶液 10kg 桶 1 45 540', '全合成机油 4L 桶 4 268 0'],
  ],
  ['0402', '车载用品', 'box', ['手机支架 通用 个 50 39 0', '车用香薰 柑橘 个 40 29 0']],
  ['0501', '纸品', 'box', ['抽纸 100抽 包 24 3.5 0', '湿巾 10片 包 48 2 1080']],
  ['0502', '散装水果', 'bag', ['砂糖橘 散装 千克 10 12.8 15', '红富士苹果 散装 千克 10 9.8 30']],
] as const

/**
 * Serves both levels. '01' becomes clsId 70100 at level 1 and lists 01, 0101, 0102 and 0103;
 * '0101' becomes 70101 at level 2 and lists itself.
 */
const category = (clsCode: string, clsName: string) => ({
  clsId: `7${clsCode.padEnd(4, '0')}`,
  clsCode,
  clsName,
  clsLevel: String(clsCode.length / 2),
  /** This category and those below it. */
  clsCodeList: [...Object.keys(shelves), ...groups.map(([code]) => code)].filter((code) =>
    code.startsWith(clsCode),
  ),
})

/** Its last digit checks the others. */
function barcode(number: number) {
  // Digits at odd places, counted from 0, weigh three. For 690123456789 that is 26 + 3 × 34 = 128,
  // so the check digit is 2. The weights suit numbers of twelve digits.
  const sum = [...String(number)].reduce(
    (total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1),
    0,
  )
  // The outer remainder turns 10 into 0 when the sum is a multiple of ten.
  return `${number}${(10 - (sum % 10)) % 10}`
}

const hues = [210, 28, 150, 345, 265, 190, 48, 120]

/**
 * Relies on `as const` above, which keeps every group a tuple with literal values.
 */
type Group = (typeof groups)[number]

/**
 * `place` counts through all groups, not within one, which keeps the derived numbers distinct.
 */
function product([clsCode, clsName, shape]: Group, item: string, place: number) {
  // A space separates the six parts, so no name or size may contain one.
  const [name, specDesc, packName, caseRate, price, qaDays] = item.split(' ') as [
    string,
    ...string[],
  ]
  const { clsId } = category(clsCode, clsName)
  const pluId = String(61001 + place)
  // Cost is 68% of the price: 9.9 gives 6.732, written as 6.7320 for the price and 6.73 for the
  // amount.
  const cost = Number(price) * 0.68
  // Goods sold by 千克 get three decimals in unitAry, the others none. A qaDays of '0' means that no
  // shelf life is tracked, so isMngQaDays becomes '0' too.
  return {
    pluId,
    pluCode: String(10010001 + place),
    pluName: `${name}${specDesc}`,
    barCode: barcode(690123456789 + place),
    specDesc,
    cargoNo: `H${1001 + place}`,
    clsId,
    clsCode,
    clsName,
    shopClsId: clsId,
    shopClsCode: clsCode,
    pluPacketId: `${pluId}1`,
    packName,
    packRate: '1',
    caseRate,
    unitAry: packName === '千克' ? 3 : 0,
    // Some goods have no picture yet.
    pictureInfo: place % 9 === 8 ? '' : `/dryopapi/picture/${shape}/${hues[place % 8]}`,
    qaDays,
    isMngQaDays: qaDays === '0' ? '0' : '1',
    purTaxesCode: 'J13',
    sugPrice: Number(price).toFixed(4),
    sugAmount: Number(price).toFixed(2),
    inInvPrice: cost.toFixed(4),
    inInvAmount: cost.toFixed(2),
  }
}

export type Goods = ReturnType<typeof product>

/**
 * Gives two packings, the single unit and the case. Goods 61001 get packets 610011 and 610012, and
 * the first id equals the pluPacketId in the goods record.
 */
const packingsOf = ({ pluId, pluPacketId, packName, caseRate, specDesc, barCode }: Goods) => {
  const unit = { pluPacketId, pluId, packName, packRate: '1', packSpec: specDesc, barCode }
  // The case keeps the unit's barcode, since that isn't overridden here.
  const packet = { ...unit, pluPacketId: `${pluId}2`, packName: '箱', packRate: caseRate }
  return [unit, { ...packet, packSpec: `${specDesc}×${caseRate}` }].map((packing) => ({
    ...packing,
    status: '1',
  }))
}

/** What the convenience stores sell. */
export function createGoods() {
  // Flattened before numbering: an index taken inside the flatMap would start again at 0 in each
  // group and repeat ids.
  const goods = groups
    .flatMap((group) => group[3].map((item) => [group, item] as const))
    .map(([group, item], place) => product(group, item, place))
  return {
    goods,
    packings: goods.flatMap(packingsOf),
    categories: [
      ...Object.entries(shelves).map(([code, name]) => category(code, name)),
      ...groups.map(([code, name]) => category(code, name)),
    ],
  }
}

/** Packings as they stand on a shelf, on a square of 100. */
const shapes: Record<string, string> = {
  bottle: 'M43 10h14v14l7 12v50q0 6-6 6H42q-6 0-6-6V36l7-12z',
  can: 'M36 18h28l4 8v48l-4 8H36l-4-8V26z',
  bag: 'M26 14h48l-3 10 5 30-5 26 3 8H26l3-8-5-26 5-30z',
  cup: 'M24 24h52l-7 60q-1 6-6 6H37q-5 0-6-6z',
  jug: 'M40 10h16v10h14q6 0 6 6v58q0 6-6 6H32q-6 0-6-6V34l14-14z',
  box: 'M22 26h56v54H22z',
}

export function drawPacking(shape: string, hue: string) {
  // An unknown shape is drawn as a box.
  const outline = shapes[shape] ?? shapes.box
  // The clip path cuts the label band and the light left side to the outline, so the same
  // rectangles fit all the shapes.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <path fill="hsl(${hue} 60% 95%)" d="M0 0h100v100H0z"/>
  <clipPath id="a"><path d="${outline}"/></clipPath>
  <path fill="hsl(${hue} 62% 58%)" d="${outline}"/>
  <g clip-path="url(#a)">
    <path fill="#fff" fill-opacity=".92" d="M0 48h100v22H0z"/>
    <path fill="hsl(${hue} 55% 42%)" d="M44 56h12v6H44z"/>
    <path fill="#fff" fill-opacity=".25" d="M0 0h44v100H0z"/>
  </g>
</svg>`
}
