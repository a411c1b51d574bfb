/*
 * Answers lookups of organisations, station details and dictionary items. Organisations are only
 * read, while station records are derived from them once and then kept in a map that edits write
 * to. An edited station name therefore shows in the station details but not in the organisation
 * search.
 */
import { fail, ok, paged, under, type Handlers } from './answers'
import type { Chain, Organisation } from './data/chain'
import { dictionaries } from './data/dictionaries'

/** Organisations, stations and dictionaries. */
export function masterData({ organisations, organisation }: Chain): Handlers {
  // Climbs by parentCode but compares ids, and gives up where no parent is found. An organisation
  // is not below itself.
  const isBelow = (org: Organisation, parentId: string): boolean => {
    const parent = organisation(org.parentCode)
    return !!parent && (parent.id === parentId || isBelow(parent, parentId))
  }
  const stations = new Map(organisations.map((org) => [org.code, stationRecord(org)]))

  return {
    ...under('/msdatamgtapi/bc-masterdata/org', {
      'POST /pageOrgByName': ({ body }) => {
        // Each filter is skipped when left out or empty. parentId is turned into text because
        // isBelow compares strictly.
        const { name = '', typeList, parentId } = body.data
        const found = organisations.filter(
          (org) =>
            org.name.includes(name) &&
            (!typeList?.length || typeList.includes(org.type)) &&
            (!parentId || isBelow(org, String(parentId))),
        )
        return ok(paged(found, body))
      },
      'GET /getOrgInfoByCode': ({ query }) => ok(organisation(query.code!) ?? null),
      'GET /getChildListByCode': ({ query }) =>
        ok(
          organisations
            .filter(({ parentCode }) => parentCode === query.code)
            .map(({ code, shortName, orgType }) => ({ code, shortName, orgType })),
        ),
      'GET /getParentByCode': ({ query }) => {
        const parent = organisation(organisation(query.code!)?.parentCode ?? '')
        return ok(parent ? [parent] : [])
      },
    }),
    ...under('/msdatamgtapi/bc-masterdata/station', {
      'GET /getStationDetailInfoByCode': ({ query }) =>
        ok({
          stationBaseInfoDto: stations.get(query.orgCode!),
          serviceContentInfo: { 10: { priceLevel: '2' } },
        }),
      'POST /edit': ({ body }) => {
        if (!stations.has(body.stationCode)) return fail('B_B18_007001', '网点不存在')
        // The body replaces the whole record, so fields that it leaves out are gone afterwards.
        stations.set(body.stationCode, body)
        return ok(null, '保存成功')
      },
    }),
    'GET /msdatamgtapi/bc-masterdata/dict/getDictItemListByCode': ({ query }) => {
      const items = dictionaries[query.dictCode!]
      if (!items) throw new Error(`No dictionary ${query.dictCode}`)
      return ok(
        items.split(',').map((item) => {
          // Only the first space parts code from name: '10 A B' gives code '10' and name 'A B'.
          const [code, ...name] = item.split(' ')
          // Stock-takes keep their codes as numbers.
          const kept = query.dictCode!.startsWith('NF_CHK') ? Number(code) : code
          return { id: `${query.dictCode}-${code}`, code: kept, name: name.join(' ') }
        }),
      )
    },
  }
}

/**
 * Coordinates become text with six decimals. The gcj pair is a fixed shift, not a conversion:
 * longitude 104.0715 gives '104.065000'.
 */
const stationRecord = (org: Organisation) => ({
  id: org.id,
  stationCode: org.code,
  stationName: org.name,
  address: `${org.shortName.replace('加油站', '')}路 ${Number(org.id) % 400} 号`,
  longitude: org.longitude.toFixed(6),
  latitude: org.latitude.toFixed(6),
  gcjLongitude: (org.longitude - 0.0065).toFixed(6),
  gcjLatitude: (org.latitude - 0.006).toFixed(6),
})
