/*
 * Gives each store its display tasks, takes the photos it sends back and tells where goods stand.
 * Pictures lie in the chain's shared files under keys, and are turned into data addresses when an
 * answer is made. An upload returns its key, completing a task stores such keys by section, and
 * the detail and history calls look them up again. A completed task is written to its history
 * first and changes status a while later.
 */
import type { TaskDetail } from '../src/service/dryopapi/displayManagement/detailapi'
import type { TaskRecord } from '../src/service/dryopapi/displayManagement/displayRecords'
import type { DisplayTask } from '../src/service/dryopapi/displayManagement/displaytaskapi'
import type { GoodsPosition } from '../src/service/dryopapi/displayManagement/management'
import type { DisplayedGoods } from '../src/service/dryopapi/displayManagement/productList'
import type { DisplayClass } from '../src/service/dryopapi/displayManagement/screenapi'
import { daysAgo, fail, ok, perOwner, soon, under, type Call, type Handlers } from './answers'
import type { Chain } from './data/chain'
import { drawShelf } from './data/supervision'

/**
 * Tasks refer to these by place, so a change of order gives them another class. The codes run from
 * '01' to '05'.
 */
const classes: DisplayClass[] = ['饮料', '休闲食品', '方便食品', '汽车用品', '促销堆头'].map(
  (name, index) => ({
    displayClassCd: `0${index + 1}`,
    displayClassName: name,
  }),
)

/** What a store has sent; the keys of its photos by section. */
interface Submission extends Pick<TaskRecord, 'taskStatus' | 'taskComplete' | 'taskFeedback'> {
  photos: string[][]
}

/**
 * The task has its status as text, its history as a number: comparisons use '2' for the one and 2
 * for the other.
 */
interface StoredTask extends DisplayTask, Submission {
  taskStatus: string
  history: Submission[]
}

/** Name, place of the display class, status, days since the start, sections. */
const tasks = [
  ['夏季饮料货架陈列', 0, '0', 2, 2],
  ['休闲食品端架调整', 1, '0', 1, 1],
  ['方便面货架换季', 2, '2', 6, 2],
  ['玻璃水堆头陈列', 4, '1', 4, 1],
  ['汽车用品专区陈列', 3, '3', 20, 2],
  ...Array.from({ length: 9 }, (_, index) => [
    `第${9 - index}期主题陈列`,
    index % 5,
    '3',
    30 + 7 * index,
    1,
  ]),
] as [string, number, string, number, number][]

const feedback = '已按陈列图调整，第二层少一个排面'
const refusal = '第二层未按陈列图摆放，请重新拍摄'

/** What stands in the middle of the store, and around it. */
const floorPlan = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="460" font-size="24" text-anchor="middle"><path fill="#fff" stroke="#8b93a1" stroke-width="8" d="M20 20h600v420H20z"/>
${[
  ['饮料', 60, 60, 240, 60],
  ['冷饮柜', 340, 60, 240, 60],
  ['休闲食品', 60, 170, 240, 60],
  ['方便食品', 60, 270, 240, 60],
  ['汽车用品', 340, 170, 240, 60],
  ['收银台', 340, 330, 240, 70],
]
  .map(
    ([name, x, y, width, height]) =>
      `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="8" fill="#dfe8fb"/><text x="${Number(x) + 120}" y="${Number(y) + 40}">${name}</text>`,
  )
  .join('')}</svg>`

/** How goods stand in the stores: tasks to arrange them, and where each is to be found. */
export function display({ store, supervision, files }: Chain): Handlers {
  // Stores a drawing and hands its key back, so that it can be kept in the same expression. The
  // prefix sets these files apart in the map shared with other modules.
  const keep = (key: string, svg: string) => {
    files.set(`display:${key}`, { type: 'image/svg+xml', bytes: Buffer.from(svg) })
    return key
  }
  /** The pictures themselves stand for their addresses. */
  const address = (key: string) => {
    const file = files.get(`display:${key}`)
    // A key without a file fails the whole call, so photos have to be uploaded before a task that
    // names them is read.
    if (!file) throw fail('1', '文件不存在')
    return `data:${file.type};base64,${Buffer.from(file.bytes).toString('base64')}`
  }

  const [station] = supervision.stations
  keep(`trelmsrv/storeLayoutImage/${station!.id}.png`, floorPlan)
  // The file names 1 to 3 are those that displayImagePath is made from further down. This has to
  // run before the positions are built, as they look up their pictures at once.
  const shelf = [1, 2, 3].map((seed) => keep(`trelmsrv/displayImage/${seed}.svg`, drawShelf(seed)))

  // Takes down the present state for the history. The photos are shared with the task, which works
  // because completing it assigns a new list and leaves the old one untouched.
  const submission = ({ taskStatus, taskComplete, taskFeedback, photos }: StoredTask) => ({
    taskStatus: Number(taskStatus),
    taskComplete,
    taskFeedback,
    photos,
  })

  const tasksOf = perOwner(() =>
    tasks.map(([taskName, place, taskStatus, days, sections], index) => {
      const { displayClassCd, displayClassName } = classes[place]!
      // Any status but '0' means that the store has sent something. A task begun 6 days ago was
      // then sent 5 days ago at 16:20 and ends tomorrow, and each section has one photo.
      const done = taskStatus !== '0'
      const row: StoredTask = {
        id: String(7701 + index),
        taskName,
        taskStatus,
        patternName: `${displayClassName}标准陈列图`,
        patternVersion: 'V2.1',
        displayClsCd: displayClassCd,
        displayClsName: displayClassName,
        startDate: daysAgo(days).slice(0, 10),
        endDate: daysAgo(days - 7).slice(0, 10),
        taskDesc: '按陈列图调整排面，完成后拍摄每节货架。',
        displayImagePath: `${(index % 3) + 1}.svg`,
        cuttingImagePath: index === 1 ? '' : 'planogram.pdf',
        displayDetailPath: 'list.pdf',
        taskComplete: done ? daysAgo(days - 1, '16:20:00') : '',
        taskFeedback: done ? feedback : '',
        photos: Array.from({ length: sections }, () => (done ? [shelf[index % 3]!] : [])),
        history: [],
      }
      // A task that starts out as sent needs its entry too, or its history would be empty.
      if (done) row.history.push(submission(row))
      return row
    }),
  )
  // Looks only among the tasks of the calling store, so another store's changes don't show. Ids
  // may come as number or text.
  const taskOf = ({ org }: Call, id: unknown) => {
    const row = tasksOf(org.code).find((row) => row.id === String(id))
    if (!row) throw fail('1', '任务不存在')
    return row
  }

  // The planned picture is repeated for each section, which keeps both lists equally long and in
  // step. Photos of one section are joined with '@', a character that base64 doesn't use.
  const pictures = (row: StoredTask, photos: string[][]) => ({
    shelfImagePathList: photos.map(() => address(`trelmsrv/displayImage/${row.displayImagePath}`)),
    shelfPhotoPathList: photos.map((section) => section.map(address).join('@')),
  })

  // Goods at index 0, 4, 8 and so on get a second position, at 'DT-01'; index 0 also stands at
  // 'HJ-01'. The list is worked out once, when the handlers are built.
  const positions = store.goods.flatMap(({ pluName, pluCode, barCode }, index) =>
    // Bestsellers stand in two places.
    Array.from({ length: index % 4 ? 1 : 2 }, (_, place): GoodsPosition & { barCode: string } => ({
      productName: pluName,
      productCd: pluCode,
      barCode,
      shelfNo: place ? 'DT-01' : `HJ-0${(index % 5) + 1}`,
      sequenceNum: (index % 4) + 1,
      columnNum: (index % 6) + 1,
      displayFaceQty: 2 + (index % 3),
      displayLevelQty: 1,
      displayDepthQty: 4,
      displayImagePath: address(shelf[(index + place) % 3]!),
    })),
  )

  return under('/dryopapi/trelm-boot/display', {
    'POST /storeInfo/selectStoreDisplayTaskInfoPage': ({ body, org }) => {
      const { displayClsCd, startDate, endDate, statusFlag, pageNum, pageSize } = body
      // With the flag set, tasks that are with the office or accepted are listed, otherwise those
      // the store still has to do, refused ones among them.
      const statuses = statusFlag ? ['1', '3'] : ['0', '2']
      // The periods need only overlap. Dates are compared as text, which works for year, month and
      // day in that order. Without a start date the end isn't looked at.
      const found = tasksOf(org.code).filter(
        (row) =>
          statuses.includes(row.taskStatus) &&
          (!displayClsCd.length || displayClsCd.includes(row.displayClsCd)) &&
          (!startDate || (row.endDate >= startDate && row.startDate <= endDate)),
      )
      return ok({ records: found.slice((pageNum - 1) * pageSize, pageNum * pageSize) })
    },
    'GET /displayClassInfo/selectAll': () => ok(classes),
    'GET /displayTaskTitle/getDisplayTaskDetail': (call) => {
      const row = taskOf(call, call.query.id)
      // Photos go out twice: as data addresses to look at, and as plain keys that can be sent back
      // when the task is completed again.
      const detail: TaskDetail = {
        taskComplete: row.taskComplete,
        taskFeedback: row.taskFeedback,
        rejectReason: row.taskStatus === '2' ? refusal : '',
        photoNameList: row.photos.map((_, index) => `HJ-0${index + 1}_${row.id}.svg`),
        ...pictures(row, row.photos),
        shelfPhotoPaths: row.photos.map((section) => section.join('@')),
      }
      return ok(detail)
    },
    'POST /displayTaskTitle/completeAppDisplayTask': (call) => {
      const { body } = call
      const row = taskOf(call, body.id)
      // Splits each section at '@', the reverse of how the keys are handed out.
      Object.assign(row, {
        taskStatus: String(body.taskStatus),
        taskComplete: body.taskComplete,
        taskFeedback: body.taskFeedback,
        photos: body.shelfPhotoPathList.map((section: string) => section.split('@')),
      })
      // Has to come before the status changes, so that the history shows what was sent and not
      // what became of it.
      row.history.push(submission(row))
      soon(() => (row.taskStatus = '3'))
      return ok()
    },
    'GET /approveResume/selectDisplayTaskApproveResume': (call) => {
      const row = taskOf(call, call.query.displayTaskId)
      // The number 2 is right here, since entries hold the status converted by submission.
      const approveResumeList = row.history.map(({ photos, ...entry }): TaskRecord => ({
        ...entry,
        rejectReason: entry.taskStatus === 2 ? refusal : '',
        ...pictures(row, photos),
      }))
      return ok({ approveResumeList })
    },

    'GET /obs/getFileByBase64': ({ query }) => ok(address(query.objectKey!)),
    'POST /obs/uploadNew': ({ body }) => {
      // The picture arrives as a data address; only the part after the comma is the content.
      const bytes = Buffer.from(body.base64.split(',')[1], 'base64')
      files.set(`display:${body.filePath}`, { type: `image/${body.type}`, bytes })
      return ok(body.filePath)
    },

    'GET /productList/selectProduct': ({ query }) =>
      ok(
        store.goods
          .filter(({ pluCode, barCode, pluName }) =>
            [pluCode, barCode, pluName].some((text) => text.includes(query.product!)),
          )
          .map(({ pluId, pluCode, pluName }): DisplayedGoods => ({
            productName: pluName,
            productId: pluId,
            productCd: pluCode,
          })),
      ),
    'GET /patternProduct/selectPatternProductInfoByProductCd': ({ query }) =>
      ok(
        positions.filter(({ productCd, barCode }) =>
          [productCd, barCode].includes(query.productCd!),
        ),
      ),
    // Only one store has drawn its plan.
    'GET /orgLayout/getOrgLayoutByStoreCd': ({ query }) =>
      ok(query.orgId === station!.id ? { id: station!.id } : null),
  })
}
