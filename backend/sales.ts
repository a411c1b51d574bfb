import { daysAgo, ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'

/** Description, product type, price of a litre, and the litres of a station's average day. */
const fuels = [
  ['92号车用汽油(ⅥB)', '100101', 7.62, 13800],
  ['95号车用汽油(ⅥB)', '100101', 8.14, 8600],
  ['98号车用汽油(ⅥB)', '100101', 9.06, 1150],
  ['0号车用柴油(Ⅵ)', '100102', 7.28, 7400],
  ['-10号车用柴油(Ⅵ)', '100102', 7.71, 620],
  ['车用尿素溶液', '100301', 2.6, 310],
] as const

/** Kinds of shop goods with the yuan of an average day. */
export const goods = {
  香烟: 6420,
  饮料: 1980,
  休闲食品: 1260,
  酒类: 1120,
  汽车用品: 860,
  粮油调味: 540,
  日用百货: 410,
  家庭清洁: 230,
}

/** Payment methods with their part of the takings. */
const payments = { 3: 0.31, 6: 0.24, 29: 0.16, 11: 0.12, 1: 0.07, 2: 0.05, 5: 0.03, 31: 0.02 }

const cents = (amount: number) => Math.round(amount * 100) / 100
const sum = (rows: Json[], field: string) =>
  cents(rows.reduce((total, row) => total + row[field], 0))

/** What a station sells, or a part of it, in the terms in which its staff are compared. */
export function figuresOf(days: number, part = (_: number) => 1) {
  const amounts = [13800, 8600, 1150, 8020, 12820].map((amount, place) =>
    cents(amount * days * part(place)),
  )
  const [no92, no95, no98, diesel, shop] = amounts as [number, number, number, number, number]
  return {
    '油总销量（升）': cents(no92 + no95 + no98 + diesel),
    '汽油销量（升）': cents(no92 + no95 + no98),
    '92#销量（升）': no92,
    '95#销量（升）': no95,
    '98#销量（升）': no98,
    '柴油销量（升）': diesel,
    '非油销售额（元）': shop,
    '非油总毛利（元）': cents(shop * 0.18),
  }
}

/** How busy some days were, counted in average ones. */
function trade(start: string, end: string) {
  let total = 0
  for (const day = new Date(start); day <= new Date(end); day.setDate(day.getDate() + 1))
    total += 0.85 + ((day.getDate() * 37) % 31) / 100
  return total
}

/** What each payment method brought in for some goods. */
const paid = (amount: number, field: string) =>
  Object.entries(payments).map(([method, part]) => ({
    [field]: Number(method),
    receivedAmount: cents(amount * part),
  }))

/** One row for each value of a field, with the sum of another one. */
const sumsBy = (rows: Json[], field: string, summed: string): Json[] =>
  [...new Set(rows.map((row) => row[field]))].map((value) => ({
    [field]: value,
    [summed]: sum(
      rows.filter((row) => row[field] === value),
      summed,
    ),
  }))

/** The takings over all goods; a payment by a third party has no method there. */
const byMethod = (rows: Json[], field: string) =>
  sumsBy(rows, field, 'receivedAmount').map((row) =>
    row[field] === 31 ? { ...row, [field]: null } : row,
  )

const stationsBelow = ({ organisations }: Chain, orgCode: string) =>
  organisations.filter(({ type, code }) => type === '80' && code.startsWith(orgCode))

/** What an organisation's stations did in a time, counted in a station's average days. */
export const busyness = (chain: Chain, orgCode: string, start: string, end: string) =>
  stationsBelow(chain, orgCode).reduce(
    // No two stations are alike.
    (sum, { id }) => sum + 0.8 + ((Number(id) * 37) % 41) / 100,
    0,
  ) * trade(start, end)

/** Tonnes of a thousand litres, by product type. */
const densities = { 100101: 0.742, 100102: 0.836, 100301: 1.09 }

/** The fuel that an organisation's stations sell in a day: tonnes, and what they take for it. */
export function fuelSold(chain: Chain, orgCode: string, day: string) {
  const days = busyness(chain, orgCode, day, day)
  const sold = fuels.map(([, code, price, litres]) => ({
    productQty: (litres * days * densities[code]) / 1000,
    receivedAmount: sum(paid(cents(litres * days) * price, 'method'), 'receivedAmount'),
  }))
  return { productQty: sum(sold, 'productQty'), receivedAmount: sum(sold, 'receivedAmount') }
}

/** The cash that a station takes in a day, over all its goods. */
export function cashTaken(chain: Chain, stationCode: string, day: string) {
  const days = busyness(chain, stationCode, day, day)
  const amounts = [
    ...fuels.map(([, , price, litres]) => cents(litres * days) * price),
    ...Object.values(goods).map((amount) => amount * days),
  ]
  return cents(amounts.reduce((sum, amount) => sum + cents(amount * payments[1]), 0))
}

/** Day-end reports, cash that waits for the bank, and who sold how much. */
export function sales(chain: Chain): Handlers {
  const busynessOf = ({ stationCode, businessDay: [start, end] }: Json) =>
    busyness(chain, stationCode, start, end)

  function fuelSales(body: Json) {
    const days = busynessOf(body)
    return fuels.map(([oilDesc, code, unitPrice, litres]) => {
      const salesNum = cents(litres * days)
      const parts = paid(salesNum * unitPrice, 'paymentMethod').map((part) => ({
        oilDesc,
        ...part,
      }))
      return {
        oilDesc,
        code,
        unitPrice,
        salesNum,
        parts,
        receivedAmount: sum(parts, 'receivedAmount'),
      }
    })
  }

  const warnings = stationsBelow(chain, '')
    .map(({ code, name }, place) => ({
      code,
      stationName: name,
      exceedWarningTime: (place * 17 + 9) % 41,
      warningTimeLimit: 24,
      exceedMaxTime: Math.max(0, ((place * 17 + 9) % 41) - 24),
      maxTimeLimit: 48,
    }))
    .filter(({ exceedWarningTime }) => exceedWarningTime > 0)
  const warningsOf = ({ orgCode }: Json) => warnings.filter(({ code }) => code.startsWith(orgCode))

  /** Rows for each employee of a station, and for what nobody claims. */
  function staffSales({ code, businessStartDay: start, businessEndDay: end }: Json) {
    const days =
      start.length === 7
        ? busyness(chain, code, `${start}-01`, daysAgo(0).slice(0, 10))
        : busyness(chain, code, start, end)
    const team = Object.values(chain.people).filter(({ posts }) =>
      posts.some(({ orgCode }) => orgCode === code),
    )
    const lastUpdateTime = daysAgo(0, `${daysAgo(0).slice(11, 14)}00:00`)
    const rowsOf = (staffId: string, staffName: string, part: (place: number) => number) =>
      Object.entries(figuresOf(days, part)).map(([indexName, indexValue]) => ({
        indexName,
        indexValue,
        staffId,
        staffName,
        lastUpdateTime,
      }))
    const parts = [0.26, 0.2, 0.16, 0.12, 0.09, 0.04]
    const rows = team.flatMap(({ staffENo, realname }, who) =>
      rowsOf(staffENo, realname, (place) => parts[(who + place * 2) % parts.length]!),
    )
    const ranked = rows.map((row) => ({
      ...row,
      staffRank:
        1 +
        rows.filter(
          (other) => other.indexName === row.indexName && other.indexValue > row.indexValue,
        ).length,
    }))
    return [...ranked, ...rowsOf('vp', '', () => 0.13)]
  }

  return {
    ...under('/bizanalysisapi/ds-datasrv', {
      'POST /staffReport/staffOilSaleDayReport/one': ({ body }) => {
        const detail = fuelSales(body)
        const totals = (field: string) =>
          sumsBy(detail, 'code', field).map((row) => ({ code: row.code, value: row[field] }))
        const total = {
          receivedAmountAll: sum(detail, 'receivedAmount'),
          salesNumAll: sum(detail, 'salesNum'),
          moneyList: totals('receivedAmount'),
          saleList: totals('salesNum'),
        }
        return ok({ total, detail })
      },
      'POST /staffReport/staffOilSaleDayReport/two': ({ body }) => {
        const detail = fuelSales(body).flatMap(({ parts }) => parts)
        const main = byMethod(detail, 'paymentMethod')
        return ok({ main, detail, total: sum(main, 'receivedAmount') })
      },
      'POST /staffReport/staffSaleDayReport': ({ body }) => {
        const days = busynessOf(body)
        const detail = Object.entries(goods).flatMap(([productSecondLvName, amount], place) =>
          paid(amount * days, 'payMethod').map((part) => ({
            productSecondLvName,
            productSecondLvNo: `20${place + 10}`,
            ...part,
          })),
        )
        const daySale = sumsBy(detail, 'productSecondLvName', 'receivedAmount')
        const total = sum(daySale, 'receivedAmount')
        return ok({
          saleTotal: total,
          payTotal: total,
          daySale,
          detail,
          main: byMethod(detail, 'payMethod'),
        })
      },
      'POST /saleOps/station': ({ body }) => ok(staffSales(body)),
      'POST /saleOps/staff': ({ body }) =>
        ok(staffSales(body).filter(({ staffId }) => staffId === body.staffId)),
    }),
    ...under('/generalmgtapi/bc-stationop/bankDeposites', {
      'POST /getWarningStationCount': ({ body }) => {
        const late = warningsOf(body)
        return ok({
          exceedWarningStationCount: late.length,
          exceedMaxStationCount: late.filter(({ exceedMaxTime }) => exceedMaxTime > 0).length,
        })
      },
      'POST /pageBankDepositsWarning': ({ body }) => {
        const sign = body.order === 'asc' ? 1 : -1
        const rows = warningsOf(body.data).sort(
          (a: Json, b: Json) => sign * (a[body.sort] - b[body.sort]),
        )
        return ok(paged(rows, body))
      },
    }),
  }
}
