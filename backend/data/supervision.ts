/*
 * Builds sample store inspections: visits with check items and issues, and photo visits with
 * shelves. The catalogue is flattened once into check items, a template picks some by class, and
 * each visit copies them and lets a result function say how each item turned out. Visits, items,
 * issues and shelves take their ids from one counter, which is returned with the builders so that
 * later additions continue it. Pictures are drawn into the shared file map, and records refer to
 * them by key without the bucket.
 */
import type {
  Issue,
  ItemInformation,
  PhotoVisit,
  PlanItem,
  RecognisedShelf,
  Shelf,
  Template,
  TemplateItem,
  Visit,
} from '../../src/service/dryopapi/supervisoryManagement/visits.types'
import { daysAgo } from '../answers'
import { minutesAgo } from './deliveries'
import type { StoredFile } from './chain'
import type { Organisation } from './organisations'
import type { Person } from './people'

/** Where the supervision back end keeps its files. */
export const supervisionBucket = 'vudez-noil-supopsrv-pre'

/** What a template checks. */
interface CatalogueItem extends TemplateItem, ItemInformation {
  /**
   * Class of the item; templates choose their items by it.
   */
  firstName: string
  /**
   * '0' for entries that are merely noted, the ones with negative points in the catalogue.
   */
  canCheck: string
  itemContent: string
}

/**
 * A visit's own copy of a catalogue item, with the result and the issues found there.
 */
export interface VisitedItem extends CatalogueItem, PlanItem {
  issues: StoredIssue[]
}

export interface StoredIssue extends Issue {
  id: string
  deductPoint?: number | string
}

export interface StoredVisit extends Omit<Visit, 'stationName'> {
  /**
   * The whole organisation is kept instead of the omitted stationName, so the name has a single
   * source.
   */
  station: Organisation
  supervisor: Person
  /** "0": the supervisor doesn't lead the checking group. */
  leader: string
  items: VisitedItem[]
}

export interface StoredPhotoVisit extends Omit<PhotoVisit, 'stationName'> {
  station: Organisation
  checkUsername: string
  /**
   * A shelf carries the request and the outcome of the recognition in one object, which
   * `recognise` fills in place.
   */
  shelves: (Shelf & RecognisedShelf)[]
}

/** By class: second and third class, what to check, the standard, its points; 0 takes none. */
const catalogue: Record<string, [string, string, string, string, number][]> = {
  门店形象: [
    ['外部形象', '门头店招', '门头灯箱、店招整洁完好，夜间正常亮灯', '一处破损或不亮扣2分', 5],
    ['内部环境', '地面货架', '地面、货架、收银台无灰尘和杂物', '一处不洁扣1分', 5],
  ],
  商品陈列: [
    ['货架陈列', '排面', '货架丰满，商品前进陈列，无空排面', '一个空排面扣1分，扣完为止', 10],
    ['货架陈列', '价签', '价签与商品一一对应，促销价签在有效期内', '一处不符扣1分', 10],
    ['促销堆头', '主推商品', '本月主推商品有堆头，物料齐全', '无堆头扣5分，物料缺失扣2分', 5],
  ],
  食品安全: [
    ['效期管理', '临期商品', '临期商品单独存放并登记，无过期商品在架', '有过期商品即为不合格', 0],
    ['冷藏设备', '温度记录', '冷藏柜温度在0至8℃，每日记录两次', '缺一次记录扣1分', 5],
  ],
  人员服务: [
    ['服务规范', '仪容仪表', '当班员工统一着装，佩戴工牌', '一人不符扣1分', 5],
    ['经营访谈', '员工建议', '了解员工对本月促销活动的建议', '仅作记录，不参与评分', -1],
  ],
}

/**
 * Keyed by the class names of the catalogue; a class without an entry here would leave itemHandle
 * undefined.
 */
const handling: Record<string, string> = {
  门店形象: '当班人员立即清洁或报修，并拍照反馈',
  商品陈列: '按陈列图补货、整理排面，并更换价签',
  食品安全: '立即下架问题商品，核对台账后反馈',
  人员服务: '站经理组织培训，次日复查',
}

/**
 * The first template takes its classes from the catalogue, so it covers new ones by itself. It
 * also stands in for unknown ids in itemsOf, so its position matters.
 */
const templates: (Template & { classes: string[] })[] = [
  { id: '701', tempName: '便利店标准检查', tempCode: 'MB2601', classes: Object.keys(catalogue) },
  { id: '702', tempName: '食品安全专项', tempCode: 'MB2602', classes: ['食品安全'] },
  { id: '703', tempName: '陈列与形象抽查', tempCode: 'MB2603', classes: ['门店形象', '商品陈列'] },
]

/**
 * The third item of the second class gets id 8112, from 8100 + 10 × 1 + 2, so ids stay distinct
 * for up to ten items a class. Points decide the kind: 5 gives itemType '1', 0 gives itemType '0'
 * that can still be checked, and -1 gives a score of 0 with canCheck '0'.
 */
const checkItems: CatalogueItem[] = Object.entries(catalogue).flatMap(([firstName, items], group) =>
  items.map(([secondName, thirdName, itemContent, itemStandard, score], index) => ({
    itemId: `${8100 + 10 * group + index}`,
    firstName,
    secondName,
    thirdName,
    itemName: thirdName,
    itemContent,
    itemStandard,
    itemScore: Math.max(0, score),
    itemType: score > 0 ? '1' : '0',
    canCheck: score < 0 ? '0' : '1',
    itemHandle: handling[firstName],
    pics: firstName === '商品陈列' ? ['example/shelf.svg'] : [],
  })),
)

/**
 * Decides how an item of a visit turned out. What it returns is spread over the copied item last,
 * so it can replace the empty issue list.
 */
type Found = (item: CatalogueItem) => Pick<VisitedItem, 'resultCode'> & Partial<VisitedItem>

/**
 * An empty resultCode marks an item that nobody has judged yet.
 */
const unchecked: Found = () => ({ resultCode: '' })
const passed: Found = () => ({ resultCode: 'SV_RESULT-1' })

/** Inspections of the stores: planned, random and by photos, with what they found. */
export function createSupervision(
  organisations: Organisation[],
  { supervisor, manager }: Record<'supervisor' | 'manager', Person>,
  files: Map<string, StoredFile>,
) {
  // The samples below pick stations by position, up to index 12, so at least thirteen
  // organisations of type '80' are needed.
  const stations = organisations.filter(({ type }) => type === '80')
  // Raised before use, so the first id is 90001.
  let lastId = 90000
  const nextId = () => String(++lastId)

  // The bucket is added to the key here; callers and records use the bare key.
  const keep = (key: string, picture: string) =>
    files.set(`${supervisionBucket}:${key}`, {
      type: 'image/svg+xml',
      bytes: new TextEncoder().encode(picture),
    })
  // Check items, issues and a photo visit all refer to this one picture.
  keep('example/shelf.svg', drawShelf(3))

  // Returns the shared catalogue objects themselves. `visit` copies them, so results of one visit
  // don't show up in another.
  const itemsOf = (templateId: string) => {
    const { classes } = templates.find(({ id }) => id === templateId) ?? templates[0]!
    return checkItems.filter(({ firstName }) => classes.includes(firstName))
  }

  /** A visit with its check items; `issues` of an item are what the supervisor found there. */
  const visit = (
    fields: Pick<StoredVisit, 'actionName' | 'station' | 'planEndTime'> & Partial<StoredVisit>,
    items: CatalogueItem[],
    result = unchecked,
  ): StoredVisit => ({
    id: nextId(),
    status: 'SV_ACTION_STATUS-1',
    cateCode: 'SV_CATE-1',
    actionTime: '',
    leader: '1',
    supervisor,
    ...fields,
    items: items.map((item) => ({
      ...item,
      planItemId: nextId(),
      issues: [],
      ...result(item),
    })),
  })

  // Takes the station first because the issue names who has to put it right; the function it
  // returns then judges item by item. 排面 gets the single issue and the rest pass.
  const passedWithIssue =
    (station: Organisation): Found =>
    (item) => {
      if (item.thirdName !== '排面') return passed(item)
      return {
        resultCode: 'SV_RESULT-2',
        issues: [
          {
            id: nextId(),
            deductPoint: 2,
            deductPointYing: 2,
            issueNote: '饮料货架第三层有两个空排面，仓库有货未补',
            itemHandle: handling.商品陈列,
            reformDeadline: daysAgo(-3, '23:59:59'),
            pictures: [{ pic: 'example/shelf.svg', picThumb: 'example/shelf.svg' }],
            attachments: [],
            reformOptOrgId: station.id,
            reformOptOrgName: station.name,
            reformPostId: `${station.id}2`,
            reformPostName: '营业员',
          },
        ],
      }
    }

  // A visit with the full template. Leaving out `result` passes undefined on, which makes `visit`
  // fall back to unchecked.
  const planned = (
    place: number,
    actionName: string,
    fields: Pick<StoredVisit, 'planEndTime'> & Partial<StoredVisit>,
    result?: Found,
  ) => visit({ actionName, station: stations[place]!, ...fields }, itemsOf('701'), result)

  // Covers the states from not started to closed, with negative day counts for deadlines still
  // ahead. Of the thirteen closed visits, those at even places have an issue and every third is a
  // night check; they reach back from 20 days ago at index 0 to 44 at index 12. passedWithIssue
  // must get the station at the same place as `planned`, or the issue would belong to another
  // store.
  const visits = [
    planned(0, '城区便利店月度督导', { planEndTime: daysAgo(-3, '23:59:59') }),
    planned(1, '城区便利店月度督导', { planEndTime: daysAgo(-3, '23:59:59') }),
    planned(2, '节前食品安全巡检', {
      cateCode: 'SV_CATE-2',
      planEndTime: daysAgo(-1, '23:59:59'),
    }),
    planned(
      3,
      '城区便利店月度督导',
      {
        status: 'SV_ACTION_STATUS-2',
        actionTime: minutesAgo(40),
        planEndTime: daysAgo(-3, '23:59:59'),
      },
      (item) => (item.firstName === '门店形象' ? passed(item) : unchecked(item)),
    ),
    planned(
      4,
      '城区便利店月度督导',
      {
        status: 'SV_ACTION_STATUS-3',
        actionTime: daysAgo(1, '14:05:52'),
        planEndTime: daysAgo(-3, '23:59:59'),
      },
      passedWithIssue(stations[4]!),
    ),
    planned(
      5,
      '节前食品安全巡检',
      {
        cateCode: 'SV_CATE-2',
        status: 'SV_ACTION_STATUS-3',
        actionTime: daysAgo(1, '10:31:07'),
        planEndTime: daysAgo(-1, '23:59:59'),
        leader: '0',
      },
      passed,
    ),
    ...Array.from({ length: 13 }, (_, index) =>
      planned(
        index,
        index % 3 ? '城区便利店月度督导' : '夜间服务专项检查',
        {
          cateCode: index % 3 ? 'SV_CATE-1' : 'SV_CATE-2',
          status: 'SV_ACTION_STATUS-4',
          actionTime: daysAgo(20 + 2 * index, '09:20:00'),
          planEndTime: daysAgo(18 + 2 * index, '23:59:59'),
        },
        index % 2 ? passed : passedWithIssue(stations[index]!),
      ),
    ),
    visit(
      {
        actionName: '投诉回访',
        station: stations[6]!,
        cateCode: 'SV_CATE-3',
        planEndTime: daysAgo(0, '23:59:59'),
      },
      itemsOf('703'),
    ),
    visit(
      {
        actionName: '冷藏柜突击检查',
        station: stations[1]!,
        cateCode: 'SV_CATE-3',
        status: 'SV_ACTION_STATUS-4',
        actionTime: daysAgo(6, '16:12:30'),
        planEndTime: daysAgo(6, '23:59:59'),
      },
      itemsOf('702'),
      passed,
    ),
  ]

  // comparisonChat stays empty until `recognise` stores a picture for the shelf.
  const shelf = (shelfNo: string, shelfName: string, pics: string[] = []) => ({
    id: nextId(),
    checkType: '货架陈列',
    shelfNo,
    shelfName,
    deadline: daysAgo(-2, '18:00:00'),
    pics,
    comparisonChat: '',
  })
  // Takes days before today, so fromTo(2, -2) spans from two days ago to two days ahead. The time
  // is cut off.
  const fromTo = (begin: number, end: number) => ({
    beginDate: daysAgo(begin).slice(0, 10),
    endDate: daysAgo(end).slice(0, 10),
  })
  // The default shelves are built anew in each call, so marking one visit's shelves leaves the
  // others alone. They use up ids even where `fields` replaces them.
  const photoVisit = (
    place: number,
    status: string,
    fields: Partial<StoredPhotoVisit> = {},
  ): StoredPhotoVisit => ({
    actionId: nextId(),
    planName: '货架陈列AI检查',
    status,
    station: stations[place]!,
    ...fromTo(2, -2),
    checkUsername: manager.realname,
    shelves: [shelf('HJ-01', '饮料货架'), shelf('HJ-02', '休闲食品货架')],
    ...fields,
  })

  /** Marks the goods that were recognised on each shelf. */
  const recognise = ({ shelves }: StoredPhotoVisit) =>
    shelves.forEach((shelf, index) => {
      // The shelf's id is part of the key, so pictures of different shelves don't overwrite each
      // other. The key is set first because the next line stores the drawing under it.
      shelf.comparisonChat = `recognised/${shelf.id}.svg`
      keep(shelf.comparisonChat, drawShelf(index + 1, true))
    })

  // The third entry is marked as recognised right below by its index, so a visit inserted before
  // it would shift that.
  const photoVisits = [
    photoVisit(0, 'SV_ACTION_STATUS-1'),
    photoVisit(0, 'SV_ACTION_STATUS-2', {
      planName: '冷饮柜AI检查',
      shelves: [shelf('LG-01', '冷饮柜', ['example/shelf.svg'])],
    }),
    photoVisit(0, 'SV_ACTION_STATUS-4', { planName: '上月货架陈列AI检查', ...fromTo(34, 30) }),
    photoVisit(0, '1', { planName: '促销堆头AI检查', ...fromTo(8, 4) }),
    photoVisit(1, 'SV_ACTION_STATUS-1'),
  ]
  recognise(photoVisits[2]!)

  return { stations, templates, itemsOf, visits, visit, photoVisits, recognise, nextId }
}

const colours = ['#e2574c', '#3f9ae0', '#f2a51f', '#35b36b', '#8d6fd1', '#e58a3c']

/** A shelf of goods; the recognised ones stand in frames. */
export function drawShelf(seed: number, recognised = false) {
  // Three rows of eight places; x runs from 26 to 544, which leaves the last article inside the
  // width of 640.
  const goods = Array.from({ length: 24 }, (_, place) => {
    const [row, column] = [Math.floor(place / 8), place % 8]
    const x = 26 + column * 74
    const y = 40 + row * 145
    // Neighbouring columns share a colour in pairs, and row and seed shift the pattern. With seed
    // 3, row 1 and column 4 the index is (2 + 3 + 3) % 6 = 2.
    const colour = colours[(Math.floor(column / 2) + row * seed + seed) % colours.length]
    // Leaves one gap in the bottom row: seed 3 empties column 5. A seed above 5 points past the
    // last column, so that shelf is full.
    if (row === 2 && column === seed + 2) return ''
    // Surrounds the article, which is 56 by 100, with five units at the sides and six above and
    // below.
    const frame = recognised
      ? `<rect x="${x - 5}" y="${y - 6}" width="66" height="112" fill="none" stroke="#00c46a" stroke-width="4"/>`
      : ''
    return `<rect x="${x}" y="${y}" width="56" height="100" rx="10" fill="${colour}"/><rect x="${x}" y="${y + 36}" width="56" height="30" fill="#fff" opacity=".8"/>${frame}`
  })
  // Boards lie where the articles end: rows start at 40, 185 and 330 and are 100 high. Drawn last,
  // the boards cover the lower edge of the frames.
  const boards = [140, 285, 430].map(
    (y) => `<rect y="${y}" width="640" height="16" fill="#8b93a1"/>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="460"><rect width="640" height="460" fill="#eef1f5"/>${goods.join('')}${boards.join('')}</svg>`
}
