/*
 * Serves member levels with their benefits, the customers recruited by employees, and invitation
 * codes as QR pictures. Levels and rules are built once when the module loads, the recruited
 * customers once when the handlers are made. Invitation pictures are drawn on demand, stored among
 * the chain's files and remembered by type and employee, so that later requests get the same one
 * until it is renewed.
 */
import { crc32, deflateSync } from 'node:zlib'
import { encode } from 'uqr'
import type { LevelRightsDetail, LevelRightsRule } from '../src/service/membermgtapi/member'
import { byId, daysAgo, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'

const channel = { counter: 1, alipay: 5 }

/** Levels and benefits of members, and the customers whom employees recruited. */
export function members({ people, files }: Chain): Handlers {
  // The position in this list sets how many customers follow and how far apart they are: place 0
  // gets 360 / 2 = 180, one every 2 days, and place 1 gets 120, one every 3 days. Both reach back
  // about a year.
  const staff = Object.values(people)

  /** Each employee brings in a customer every few days. */
  const invites: Json[] = staff.flatMap(({ staffENo }, place) =>
    Array.from({ length: Math.floor(360 / (place + 2)) }, (_, index) => ({
      staffENo,
      activityType: index % 3 ? 1 : 2,
      appChannel: index % 6 ? channel.counter : channel.alipay,
      memberNo: `88${5100000 + place * 4000 + index * 23}`,
      phone: `139${28000000 + place * 310000 + index * 7919}`,
      invitedTime: daysAgo(index * (place + 2) + 1, `1${index % 8}:2${index % 10}:16`),
    })),
  )
  // Values are compared as text, so 1 matches '1'. An empty filter accepts every row, but a key
  // that rows lack rejects them.
  const isAsked = (row: Json, wanted: Json) =>
    Object.entries(wanted).every(([key, value]) => String(row[key]) === String(value))

  /** The newest invitation code of an employee, as "bucket:key". */
  const codes = new Map<string, string>()
  function renewCode(staffENo: string, type: string) {
    // The time makes the text differ at each renewal, while the reference stays the same, so the
    // new picture takes the place of the old one.
    const text = `https://quellin.example/invite/${type}/${staffENo}/${Date.now().toString(36)}`
    const reference = `vudez-bc-employee-pre:perm/invite/${type}-${staffENo}.png`
    files.set(reference, { type: 'image/png', bytes: qrPicture(text) })
    codes.set(type + staffENo, reference)
    return reference
  }

  return {
    ...under('/membermgtapi/bc-member', {
      'GET /levelRule/getLevelInEffective': () => ok(levels),
      'GET /levelMemberLevelRights/getLevelRightsRulesByLevelId': ({ query }) =>
        ok(
          rules.filter(
            ({ levelId }) => !query.levelRuleDetailId || levelId === query.levelRuleDetailId,
          ),
        ),
      'GET /levelMemberLevelRights/getLeveRightsDetailById': ({ query }) =>
        ok(byId(rules, query.id)),
      'POST /inviteActivity/pageInviteRecord3Month': ({ body }) => {
        const start = new Date()
        // Month and day are set together, because the 31st carried into a shorter month would
        // spill into the next one. In January this goes back to 1 November of the previous year.
        start.setMonth(start.getMonth() - 2, 1)
        // The 'sv' locale writes year, month and day in that order, so the first seven characters
        // compare as text with invitedTime. The current month and the two before it pass.
        const month = start.toLocaleString('sv').slice(0, 7)
        const rows = invites.filter((row) => row.invitedTime >= month && isAsked(row, body.data))
        return ok(paged(rows, body))
      },
    }),
    'POST /bizanalysisapi/ds-datasrv/staff/count-info': ({ body }) => {
      // An employee belongs to the team if any post lies under the asked code, which is matched as
      // a prefix.
      const team = staff.filter(({ posts }) =>
        posts.some(({ orgCode }) => orgCode.startsWith(body.staffStationCode)),
      )
      const counts = team
        .map(({ staffENo, realname }) => ({
          staffName: realname,
          staffNo: staffENo,
          activityNums: invites.filter(
            (row) =>
              row.staffENo === staffENo && row.invitedTime.startsWith(body.invitedMonth ?? ''),
          ).length,
        }))
        .filter(({ activityNums }) => activityNums > 0)
        .sort((a, b) => b.activityNums - a.activityNums)
      // Ranks follow the sorted position, so equal counts still get different ranks.
      return ok(counts.map((row, place) => ({ rank: place + 1, ...row })))
    },
    ...under('/generalmgtapi/bc-employee/employee', {
      'GET /getInviteQRCode': ({ user, query }) =>
        ok(codes.get(query.type + user.staffENo) ?? renewCode(user.staffENo, query.type!)),
      'GET /forceFlushInviteQRCode': ({ user, query }) => {
        renewCode(user.staffENo, query.type!)
        return ok()
      },
    }),
  }
}

/**
 * The order is the rank: rules takes a level's position plus one as its grade. This and the lists
 * below must stay above rules, which reads them while the module loads.
 */
const levels = ['普通会员', '银卡会员', '金卡会员', '钻石会员'].map((levelName, place) => ({
  id: `70${place + 1}`,
  levelName,
}))

/**
 * A grade receives the first that many entries, so the order decides what lower levels get; grade
 * 4 simply gets all three.
 */
const coupons = [
  { couponName: '洗车抵用券10元', rightsGrantType: 11, couponGrantNum: 1 },
  { couponName: '92号汽油满200减12券', rightsGrantType: 12, couponGrantNum: 2 },
  { couponName: '便利店满50减8券', rightsGrantType: 12, couponGrantNum: 4 },
]

const privileges = [
  { rightsName: '道路救援服务', rightsType: 1 },
  { rightsName: '车辆年检代办', rightsType: 2 },
  { rightsName: '生日当月双倍积分', rightsType: 1 },
]

/**
 * Expects a grade from 1 to 3. The drinks factor is 0.95 - grade / 50, so 0.93, 0.91 and 0.89, and
 * toFixed trims the floating point remainder.
 */
const discount = (name: string, grade: number) => ({
  rightsName: `${name}折扣`,
  effectPeriod: grade,
  effectTimeStart: '08:00:00',
  effectTimeEnd: '20:00:00',
  effectChannels: ['1', '2', '5'].slice(0, grade),
  discountRightsCategories: [
    {
      categoryCode: '2011',
      categoryName: '饮料',
      discountFactor: Number((0.95 - grade / 50).toFixed(2)),
      limitType: 2,
      limitDate: 2,
      limitNum: 6,
    },
    {
      categoryCode: '2014',
      categoryName: '汽车用品',
      discountFactor: 0.9,
      limitType: 1,
      limitDate: 1,
      limitNum: 0,
    },
  ],
})

/** Each level has its own benefits, and gold members of the city get more. */
const rules: (LevelRightsRule & LevelRightsDetail & { levelId: string })[] = [
  ...levels,
  levels[2]!,
].map((level, place) => {
  // The fifth entry is the gold level once more. Its place, 4, equals the number of levels and
  // marks it as local, while indexOf still finds the gold level and gives grade 3.
  const isLocal = place === levels.length
  const grade = levels.indexOf(level) + 1
  // Only the diamond rule waits, with a start 14 days ahead; the others began 90, 70, 50 and 10
  // days ago.
  const isWaiting = place === 3
  const rule = {
    id: `810${place + 1}`,
    levelId: level.id,
    ruleNo: `QY2024${String(place + 1).padStart(4, '0')}`,
    rightsName: isLocal ? '成都金卡会员专享权益' : `${level.levelName}权益`,
    levelRuleDetailName: level.levelName,
    orgName: isLocal ? '成都分公司' : '四川分公司',
    effectTime: daysAgo(isWaiting ? -14 : 90 - 20 * place, '00:00:00'),
    ruleStatus: isWaiting ? '待审核' : '审核通过',
  }
  // Benefits grow with the grade: grade 1 has a multiple of 1.25 and no upgrade points, grade 4 a
  // multiple of 2 and 600. The discount alone is capped at grade 3.
  return {
    ...rule,
    rightsCouponList: coupons.slice(0, grade),
    rightsPersPoints: [
      { poinsType: 12, pointsMultiple: 1 + grade / 4 },
      { poinsType: 11, levelUpgradeGrantNum: (grade - 1) * 200 },
    ],
    rightsDiscount: discount(rule.rightsName, Math.min(grade, 3)),
    rightsBonusPoints: [{ pointsMultiple: 1 + grade / 2, levelUpgradeGrantNum: (grade - 1) * 500 }],
    rightsOtherIdList: privileges.slice(0, grade).map((row) => ({ ...row, orgName: rule.orgName })),
  }
})

/** A QR code as a black and white PNG, eight pixels a module. */
function qrPicture(text: string) {
  const { data } = encode(text, { border: 2, ecc: 'M' })
  // At one bit a pixel, a single byte covers the eight pixels of a module, 0 for black and 255 for
  // white. Each line is repeated eight times for the height and starts with a 0, the PNG filter
  // type for unfiltered data.
  const rows = data.flatMap((row) =>
    Array.from({ length: 8 }, () => [0, ...row.map((dark) => (dark ? 0 : 255))]),
  )
  // Width and height are written into the first eight bytes; the 1 after them is the bit depth on
  // which the packing of the rows relies. 29 modules give 232 pixels.
  const header = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0])
  header.writeUInt32BE(data.length * 8, 0)
  header.writeUInt32BE(data.length * 8, 4)
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(Buffer.from(rows.flat()))),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/**
 * PNG counts only the content in the length but includes the name in the checksum, both as four
 * big-endian bytes. An empty IEND thus has length 0 and takes 12 bytes.
 */
function chunk(name: string, content: Buffer) {
  const named = Buffer.concat([Buffer.from(name), content])
  const [length, check] = [content.length, crc32(named)].map((value) => {
    const bytes = Buffer.alloc(4)
    bytes.writeUInt32BE(value)
    return bytes
  })
  return Buffer.concat([length!, named, check!])
}
