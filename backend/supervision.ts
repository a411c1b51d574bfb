import type {
  CheckGroup,
  CheckItem,
  NearbyStore,
  PlanItemDetail,
  PlanItemId,
  Post,
  ReformTargets,
  Visit,
  VisitedStore,
  VisitId,
  VisitState,
  VisitSummary,
} from '../src/service/dryopapi/supervisoryManagement/visits.types'
import { answered, daysAgo, ok, paged, Reply, soon, under, type Handlers } from './answers'
import type { Chain } from './data/chain'
import type { Organisation } from './data/organisations'
import { supervisionBucket, type StoredPhotoVisit, type StoredVisit } from './data/supervision'

/** The supervision back end says by itself whether it did what was asked. */
export const accept = (...said: Parameters<typeof ok>) => answered({ success: true }, said)
export const refuse = (message: string) => ({ success: false, message, data: null })

const dictionaries: Record<string, { name: string }[]> = {
  // Metres from the store within which a visit can be started.
  SV_STATION_DISTANCE: [{ name: '500' }],
}

/** A store has its own records, an office those of its stores. */
export const within = (org: Organisation, orgCode: string) => orgCode.startsWith(org.code)

/** Who works in an organisation. */
export const posts = (org: Organisation): Post[] =>
  (org.type === '80' ? ['站经理', '营业员', '安全员'] : ['便利店主管', '督导主管']).map(
    (name, index) => ({ id: `${org.id}${index + 1}`, name }),
  )

/** Metres between two places. */
function distance(a: Organisation, latitude: number, longitude: number) {
  const east = (a.longitude - longitude) * Math.cos((latitude * Math.PI) / 180)
  return Math.hypot(east, a.latitude - latitude) * 111_320
}

/** Inspections of the stores, and the files of everything that follows from them. */
export function supervision({ supervision: state, organisation, files }: Chain): Handlers {
  const { visits, photoVisits, stations, templates, itemsOf, visit, nextId } = state

  const find = <Row>(rows: Row[], matches: (row: Row) => boolean): Row => {
    const row = rows.find(matches)
    if (!row) throw refuse('记录不存在或已删除')
    return row
  }
  const visitOf = ({ actionId }: VisitId) => find(visits, ({ id }) => id === actionId)
  const photoVisitOf = ({ actionId }: VisitId) =>
    find(photoVisits, (row) => row.actionId === actionId)
  /** A visit that was handed in stays as it is. */
  const changeable = <Row extends { status: string }>(row: Row) => {
    if (row.status === 'SV_ACTION_STATUS-4') throw refuse('督导已完成，不能再修改')
    return row
  }
  const itemOf = (query: PlanItemId) =>
    find(visitOf(query).items, ({ planItemId }) => planItemId === query.planItemId)
  /** The check item under which an issue was found. */
  const holderOf = (issueId: string) =>
    find(
      visits.flatMap(({ items }) => items),
      ({ issues }) => issues.some(({ id }) => id === issueId),
    )

  const counted = ({ items }: StoredVisit) => items.filter(({ canCheck }) => canCheck === '1')
  const checked = (row: StoredVisit) => counted(row).filter(({ resultCode }) => resultCode)
  /** A random visit begins with its first result; there is no clock-in. */
  const begin = (row: StoredVisit) => {
    if (row.status !== 'SV_ACTION_STATUS-1') return
    row.status = 'SV_ACTION_STATUS-2'
    row.actionTime ||= daysAgo(0)
  }
  const grouped = <Item extends CheckItem & { firstName: string }>(
    items: Item[],
  ): CheckGroup<Item>[] =>
    [...new Set(items.map(({ firstName }) => firstName))].map((firstName) => ({
      firstName,
      items: items.filter((item) => item.firstName === firstName),
    }))

  const summary = (row: StoredVisit): VisitSummary => {
    const found = row.items.filter(({ resultCode }) => resultCode === 'SV_RESULT-2')
    const issues = found.flatMap((item) => item.issues)
    const itemPoint = row.items.reduce((sum, item) => sum + item.itemScore, 0)
    const lost = issues.reduce((sum, issue) => sum + Number(issue.deductPoint), 0)
    return {
      actionName: row.actionName,
      stationOrgName: row.station.name,
      itemCount: counted(row).length,
      itemPoint,
      originalTotalPoint: itemPoint - lost,
      totalPoint: ((100 * (itemPoint - lost)) / itemPoint).toFixed(2),
      issueCount: issues.length,
    }
  }

  const row = ({ id, actionName, station, status, cateCode, ...times }: StoredVisit): Visit => ({
    id,
    actionName,
    stationName: station.name,
    status,
    cateCode,
    actionTime: times.actionTime,
    planEndTime: times.planEndTime,
  })
  const photoRow = ({ station, ...visit }: StoredPhotoVisit) => ({
    ...visit,
    stationName: station.name,
  })

  return under('/dryopapi/supopsrv', {
    'GET /dictionaries/query': ({ query }) => accept(dictionaries[query.id!] ?? []),
    'GET /file/limit': () => accept(20 * 1024 * 1024),
    'POST /mgta/file/uploadNew': ({ body }) => {
      const kind = ['mp4', 'quicktime', 'webm'].includes(body.type) ? 'video' : 'image'
      const key = `issue/${nextId()}.${body.type}`
      const bytes = Buffer.from(body.base64, 'base64')
      files.set(`${supervisionBucket}:${key}`, { type: `${kind}/${body.type}`, bytes })
      return accept(key)
    },
    'GET /mgta/file/base64Img': ({ query }) => {
      const file = files.get(`${supervisionBucket}:${query.key}`)
      if (!file) return refuse('文件不存在')
      return accept(`data:${file.type};base64,${Buffer.from(file.bytes).toString('base64')}`)
    },

    ...under('/mgta/plan-action', {
      'POST /page': ({ body, org }) => {
        const statuses = [body.status]
        if (body.status === 'SV_ACTION_STATUS-2') statuses.push('SV_ACTION_STATUS-3')
        const found = visits.filter(
          ({ status, cateCode, station }) =>
            statuses.includes(status) &&
            body.cateCode.split(',').includes(cateCode) &&
            within(org, station.code),
        )
        return accept(paged(found.map(row), body))
      },
      'GET /getStationInfoByActionId': ({ query }) => {
        const { station } = visitOf(query)
        const city = organisation(station.parentCode)!
        const province = organisation(city.parentCode)!
        const store: VisitedStore = {
          code: station.code,
          typeName: '加油站',
          name: station.name,
          provinceOrgCode: province.code,
          provinceOrgName: province.name,
          cityOrgCode: city.code,
          cityOrgName: city.name,
          address: `${city.shortName}市${station.shortName.slice(2, -3)}${station.id.slice(-2)}号`,
          longitude: station.longitude,
          latitude: station.latitude,
        }
        return accept(store)
      },
      'GET /getActionTime': ({ query }) => accept(visitOf(query).actionTime || null),
      'POST /start': ({ body }) => {
        const row = visitOf(body)
        const [latitude, longitude] = [body.clockInlLatitude, body.clockInlLongitude].map(Number)
        const limit = Number(dictionaries.SV_STATION_DISTANCE![0]!.name)
        // Where the app couldn't ask for the position, the supervisor is believed.
        if (latitude && longitude && distance(row.station, latitude, longitude) > limit)
          return refuse(`距离门店超过${limit}米，无法打卡`)
        begin(row)
        return accept()
      },
      'GET /getActionInfo': ({ query }) => {
        const row = visitOf(query)
        const { status, leader } = row
        const passCount = checked(row).length || undefined
        const itemCount = counted(row).length
        return accept({ status, leader, passCount, itemCount } satisfies VisitState)
      },
      'GET /getItemByActionId': ({ query }) => accept(grouped(visitOf(query).items)),
      'GET /getCheckItemInfoNew': ({ query }) => {
        const { items } = visitOf(query)
        const item = itemOf(query)
        const index = items.indexOf(item)
        const detail: PlanItemDetail = {
          result: item.resultCode,
          currentIndex: index,
          previousPlanItemId: items[index - 1]?.planItemId,
          nextPlanItemId: items[index + 1]?.planItemId,
          issueList: item.issues,
          itemNewInfo: item,
        }
        return accept(detail)
      },
      'POST /item-result-update-status-new': ({ body }) => {
        begin(changeable(visitOf(body)))
        itemOf(body).resultCode = body.resultCode
        return accept()
      },
      'POST /access-all-items-new': ({ body }) => {
        const row = changeable(visitOf(body))
        begin(row)
        for (const item of row.items) item.resultCode ||= 'SV_RESULT-1'
        return accept(null, '剩余条目已全部通过')
      },
      'POST /over-new': ({ body }) => {
        const row = changeable(visitOf(body))
        if (checked(row).length < counted(row).length) return refuse('还有未检查的条目')
        const open = row.items.some(
          ({ resultCode, issues }) => resultCode === 'SV_RESULT-2' && !issues.length,
        )
        if (open) return refuse('存在问题的条目还没有录入问题')
        row.status = 'SV_ACTION_STATUS-3'
        return accept()
      },
      'POST /recheck': ({ body }) => {
        changeable(visitOf(body)).status = 'SV_ACTION_STATUS-2'
        return accept(null, '可以重新检查')
      },
      'POST /submit-new': ({ body }) => {
        const row = visitOf(body)
        if (row.leader === '0') return refuse('只有检查组长可以提交')
        row.status = 'SV_ACTION_STATUS-4'
        return accept()
      },
      'GET /getActionSummaryAfterSubmit': ({ query }) => accept(summary(visitOf(query))),

      'GET /getReformOrg': ({ query }) => {
        const { station } = visitOf(query)
        const city = organisation(station.parentCode)!
        const targets: ReformTargets = {
          reformOrgInfoList: [station, city].map(({ id, code, name }) => ({
            reformOptOrgId: Number(id),
            reformOptOrgCode: code,
            reformOptOrgName: name,
          })),
        }
        return accept(targets)
      },
      'GET /getReformPost': ({ query }) => accept(posts(organisation(query.orgCode!)!)),
      'GET /issue-detail-new': ({ query }) =>
        accept(holderOf(query.issueId!).issues.find(({ id }) => id === query.issueId)),
      'POST /issue-save-new': ({ body }) => {
        changeable(visitOf(body))
        itemOf(body).issues.push({ ...body, id: nextId() })
        return accept()
      },
      'POST /issue-update-new': ({ body }) => {
        changeable(visitOf(body))
        const { issues } = holderOf(body.id)
        Object.assign(
          find(issues, ({ id }) => id === body.id),
          body,
        )
        return accept()
      },
      'POST /issue-remove-new': ({ body }) => {
        const holder = holderOf(body[0])
        holder.issues = holder.issues.filter(({ id }) => !body.includes(id))
        return accept()
      },
    }),

    'POST /mgta/ordergoods/locateNearbyStores': ({ body }) => {
      const away = (org: Organisation) =>
        distance(org, Number(body.latitude), Number(body.longitude))
      const nearest = stations.toSorted((a, b) => away(a) - away(b)).slice(0, 6)
      const stores: NearbyStore[] = nearest.map(({ id, code, name }) => ({
        id,
        orgCode: code,
        orgName: name,
      }))
      return accept(stores)
    },
    ...under('/mgta/random', {
      'POST /tempPage': ({ body }) =>
        accept(
          paged(
            templates.filter(({ tempName }) => tempName.includes(body.tempName)),
            body,
          ),
        ),
      'POST /tempDetail': ({ body }) => accept(grouped(itemsOf(body.id))),
      'POST /save': ({ body, user }) => {
        const made = {
          actionName: body.planName,
          station: organisation(body.auditPositionId)!,
          cateCode: body.cateCode,
          planEndTime: body.endDate,
          supervisor: user,
        }
        visits.unshift(visit(made, body.itemNews.length ? body.itemNews : itemsOf('701')))
        return accept(null, '计划已创建')
      },
    }),

    ...under('/mgta/plan-ai', {
      'POST /reviewPage': ({ body }) => {
        const found = photoVisits.filter(
          ({ status, station }) =>
            status === body.status && station.code.startsWith(body.stationCode),
        )
        return accept(paged(found.map(photoRow), body))
      },
      'POST /reviewDetail': ({ body }) => {
        const { shelves, status } = photoVisitOf(body)
        return accept({ shelfS: shelves, status })
      },
      'POST /reviewSave': ({ body }) => {
        const row = changeable(photoVisitOf(body))
        row.status = 'SV_ACTION_STATUS-2'
        for (const { id, pics } of body.shelves)
          find(row.shelves, (shelf) => shelf.id === id).pics = pics
        return accept()
      },
      'POST /reviewSubmit': ({ body, user }) => {
        const row = photoVisitOf(body)
        const missing = row.shelves.find(({ pics }) => !pics?.length)
        if (missing) return refuse(`${missing.shelfName}还没有照片`)
        Object.assign(row, { status: 'SV_ACTION_STATUS-4', checkUsername: user.realname })
        soon(() => state.recognise(row))
        return accept()
      },
      'POST /reviewReport': ({ body }) => accept(photoRow(photoVisitOf(body))),
    }),
  })
}

/** The web page that finds out where the user is. Here it asks for the place, with a ready answer. */
export const positionPage = ({ supervision }: Chain): Handlers => ({
  'GET /rovavEri/perm/public/dryopmgt/Location.html': ({ query }) => {
    const visited = supervision.visits.find(({ id }) => id === query.id)?.station
    const near = (text: string | undefined, otherwise: number) => String(Number(text) || otherwise)
    const field = (name: string, label: string, value: string) =>
      `<label>${label}<input name="${name}" inputmode="decimal" value="${value}"></label>`
    const page = `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>定位</title>
<style>body{margin:0;padding:24px;font:16px system-ui;background:#f5f6fa;color:#333}
form{padding:20px;border-radius:12px;background:#fff}label{display:block;margin-bottom:16px}
input{display:block;box-sizing:border-box;width:100%;margin-top:6px;padding:10px;border:1px solid #ddd;border-radius:8px;font:inherit}
button{width:100%;padding:12px;border:0;border-radius:8px;background:#457ae6;color:#fff;font:inherit}</style>
<form onsubmit="event.preventDefault();parent.postMessage({lng:lng.value,lat:lat.value},'*')">
<p>当前位置</p>${field('lng', '经度', near(query.newlng, visited?.longitude ?? 104.0657))}${field('lat', '纬度', near(query.newlat, visited?.latitude ?? 30.6595))}
<button>确定</button></form></html>`
    return new Reply(200, page, { 'content-type': 'text/html;charset=utf-8' })
  },
})
