import { defineHandover } from '@/context'
import { toConditions, type CardField } from '@/pages/nonfuel/orderDoods/model/card-lines'
import { totalFixed } from '@/pages/nonfuel/orderDoods/model/number-util'
import type { ReferencePickRequest } from '@/pages/nonfuel/orderDoods/model/pick-and-return'
import { service } from '@/service'
import { currentPages, type LoadPage } from '@/ui/patterns/pager'
import { answeredBy, refTablePages, type Source } from './ref-table'

/** A page on which a form chooses rows of one kind. */
export interface Reference {
  /** Names the choice to the form. */
  key: string
  load: (request: ReferencePickRequest, search: string) => LoadPage<object>
  /** Changes what the form asks for. */
  adapt?: (request: ReferencePickRequest) => ReferencePickRequest
  /** What the search box asks for; a list without it has none. */
  search?: string
  fields: readonly CardField[]
  several?: boolean
  /** The fields that tell the rows apart, where the whole row doesn't. */
  identity?: readonly string[]
  /** Said when nothing is chosen. */
  refusal: string
  confirm: string
}

/** Lists a reference table by the search text and the form's filters. */
const refTable =
  (refTableCode: string, source: Source, searched?: string): Reference['load'] =>
  (request, search) =>
    refTablePages(source(request), { refTableCode, dataObj: request.dataObj }, [
      ...toConditions(searched ? { [searched]: search } : {}),
      ...toConditions(request.condition),
    ])

const procure = service.ProcureReference.pageRefTable
const stockTake = service.stoChkStk.pageRefTable
const inventory = service.stoChkPln.pageRefTable

const warehouse: CardField[] = [
  ['仓库名称 : ', 'whName'],
  ['仓库类型 : ', 'whType', 'NF_PRODUCT_WAREHOUSE_TYPE'],
]

const receipt = {
  search: '搜索',
  fields: [
    ['单据号 : ', 'billNo'],
    ['单据类型 : ', 'recType', 'NF_REC_TYPE'],
    ['收货组织 : ', 'whOrgName'],
  ],
  confirm: '确 定',
} as const

export const stoRecNote: Reference = {
  ...receipt,
  key: 'stoRecNote',
  load: refTable('stoRecNote', answeredBy(procure), '%billNo'),
  adapt: ({ condition: { whOrgCode = '' }, ...request }) => ({
    ...request,
    condition: { '%whOrgCode': whOrgCode },
    backData: undefined,
  }),
  refusal: '请选择一条收货通知单',
}

export const stoRec: Reference = {
  ...receipt,
  key: 'stoRec',
  load: refTable('stoRec', answeredBy(procure), '%billNo'),
  refusal: '请选择一条收货单',
}

export const stoRecDt: Reference = {
  key: 'stoRecDt',
  load: refTable('stoRecDt', answeredBy(service.StoRecOrg.getPluList), '%pluCode'),
  search: '搜索',
  fields: [
    ['商品编码 : ', 'pluCode'],
    ['收货数量 : ', 'recCount'],
    ['单位 : ', 'unitName'],
    ['商品条码 : ', 'barCode'],
    ['商品名称 : ', 'pluName'],
  ],
  refusal: '请选择一条收货单商品',
  confirm: '确定',
}

export const orderTplHead: Reference = {
  key: 'orderTplHead',
  load: refTable(
    'orderTplHead',
    answeredBy(service.orderGoodsApply.pageOrderTplHeadList),
    '%orderTplName',
  ),
  search: '搜索',
  fields: [
    ['模板编码：', 'orderTplCode'],
    ['模板名称：', 'orderTplName'],
    ['备注：', 'remark'],
  ],
  refusal: '请选择一条模板',
  confirm: '确定',
}

export const cls: Reference = {
  key: 'cls',
  load: refTable('cls', answeredBy(stockTake), '%clsCode'),
  search: '搜索',
  fields: [
    ['品类编码 : ', 'clsCode'],
    ['品类名称 : ', 'clsName'],
  ],
  several: true,
  identity: ['clsId'],
  refusal: '请选择一条品类',
  confirm: '确 定',
}

export const stoChkPlnList: Reference = {
  key: 'stoChkPlnListRef',
  load: refTable('stoChkPlnListRef', answeredBy(stockTake), '%billNo'),
  search: '搜索',
  fields: [
    ['单据号：', 'billNo'],
    ['计划类型：', 'plnType', 'NF_CHK_PLN_TYPE'],
    ['计划名称：', 'plnName'],
  ],
  refusal: '请选择一条盘点计划',
  confirm: '确定 ',
}

export const stoChkStk: Reference = {
  key: 'stoChkStk',
  load: refTable('stoChkStk', answeredBy(stockTake), '%billNo'),
  search: '搜索',
  fields: [
    ['单据号：', 'billNo'],
    ['盘点状态：', 'chkStatus', 'NF_CHK_STATUS'],
    ['盘点计划单号：', 'plnBillNo'],
  ],
  identity: ['billNo'],
  refusal: '请选择一条盘点单',
  confirm: '确定 ',
}

export const packing: Reference = {
  key: 'pluPacket',
  load: refTable(
    'pluPacket',
    answeredBy(undefined, {
      procure: service.packing.pageRefTable,
      cstorerun: service.CstorerunapiDpro.pageRefTable,
    }),
  ),
  fields: [
    ['包装名称 : ', 'packName'],
    ['换算率 : ', 'packRate', totalFixed],
    ['包装规格 : ', 'packSpec'],
  ],
  refusal: '请选择一条包装单位',
  confirm: '确 定',
}

export const selectRecordsProject: Reference = {
  key: 'orderQualityItem',
  load: refTable('orderQualityItem', answeredBy(procure), '%itemName'),
  adapt: (request) => ({ ...request, dataObj: 'orderPluQualityItem' }),
  search: '搜索',
  fields: [
    ['项目名称 : ', 'itemName'],
    ['组织名称 : ', 'crtOrgName'],
  ],
  refusal: '请选择一条组织机构',
  confirm: '确 定',
}

export const qualityItem: Reference = {
  ...selectRecordsProject,
  adapt: (request) => ({ ...request, dataObj: 'damageApply' }),
  fields: [
    ['', 'itemName'],
    ['', 'crtOrgName'],
  ],
}

export const mdOrg: Reference = {
  key: 'mdOrg',
  load: refTable(
    'mdOrg',
    answeredBy(procure, {
      cstorerun: inventory,
      cstoreopapi: service.productDisplay.opPageRefTable,
    }),
    '%code',
  ),
  search: '请输入组织编码',
  fields: [
    ['组织编码 : ', 'code'],
    ['机构类型 : ', 'type', 'NF_ORG_TYPE'],
    ['组织名称 : ', 'name'],
  ],
  refusal: '请选择一条组织机构',
  confirm: '确 定',
}

export const mdOrgReport: Reference = {
  ...mdOrg,
  load: ({ dataObj, condition }, search) =>
    currentPages(inventory, {
      refTableCode: 'mdOrg',
      dataObj,
      data: { '%code': search, ...condition },
    }),
  search: '搜索',
  fields: [
    ['组织编码：', 'code'],
    ['组织类型：', 'type', 'NF_ORG_TYPE'],
    ['组织名称：', 'name'],
  ],
  confirm: '确定 ',
}

export const stoWarehouse: Reference = {
  key: 'stoWarehouse',
  load: refTable(
    'stoWarehouse',
    answeredBy(service.CstorerunReference.pageRefTable, {
      cstoreopapi: service.getDftWarehouse.WarehousePageRefTable,
    }),
    '%whCode',
  ),
  search: '搜索',
  fields: [...warehouse, ['所属组织 : ', 'orgName']],
  refusal: '请选择一条仓库',
  confirm: '确 定',
}

/** The warehouses chosen so far, on their way to the page that shows them. */
export const chosenWarehouses = defineHandover<object[]>('chosenWarehouses')

export const stoChkPlnWarehouse: Reference = {
  ...stoWarehouse,
  load: refTable(
    'stoWarehouse',
    answeredBy(service.CstorerunReference.pageRefTable, { cstoreopapi: stockTake }),
    '=orgCode',
  ),
  search: '请选择所属组织',
  fields: [...warehouse, ['所属组织编码 : ', 'orgCode'], ['所属组织名称 : ', 'orgName']],
  several: true,
  identity: ['whId', 'orgId', 'atOrgId'],
  confirm: '确认添加',
}

export const queryActivity: Reference = {
  key: 'queryActivity',
  load:
    ({ condition }, search) =>
    async () => {
      const { data = [] } = await service.queryActivityProduct.queryActivityPlu(condition)
      const goods = data.flatMap(
        ({ activityName, restrictProductList = [], condProductList = [] }) => [
          ...restrictProductList.map((row) => ({ ...row, text: `优惠商品 / ${activityName}` })),
          ...condProductList.map((row) => ({ ...row, text: `主活动商品 / ${activityName}` })),
        ],
      )
      const rows = goods.filter((row) => `${row.productNo} ${row.productName}`.includes(search))
      return { rows, last: true }
    },
  search: '搜索',
  fields: [
    ['商品编码：', 'productNo'],
    ['商品名称：', 'productName'],
    ['活动类型：', 'text'],
  ],
  refusal: '请选择一条商品',
  confirm: '确定 ',
}
