/*
 * Decides which menu entries, pages and permissions a role gets. On loading, the nested tables of
 * groups, pages and functions are flattened once into a single list in which a parent stands
 * before its children and the position gives the id. menuOf filters that list for a role in one
 * pass, handing access down from parent to child, and favouritesOf looks up ids in the result.
 * Tables refer to each other by group name and by icon, so renaming either means changing it
 * everywhere.
 */
import type { Role } from './people'

/**
 * The icon doubles as the key of a page: functions, without and favourites all refer to it. The
 * router is a path or a bare word such as scanUpload. Whatever follows are the permissions that
 * come with the page.
 */
type Entry = readonly [name: string, icon: string, router: string, ...permissions: string[]]

/**
 * The order here sets ids and display order, so an entry put in between moves the ids of
 * everything after it. MenuSealError stands in two groups; a role that excludes this icon loses it
 * in both.
 */
const groups: Record<string, readonly Entry[]> = {
  运营管理: [
    ['油品日结信息', 'MenuOilDaily', '/pages/bizanalysis/oilStack/index'],
    ['非油日结信息', 'MenuUnOilDaily', '/pages/bizanalysis/unOilStack/index'],
    ['现金缴存预警', 'MenuCashWarning', '/pages/bizanalysis/cashWarning/index'],
    ['联量绩效', 'MenuMeasurePerformance', '/pages/bizanalysis/measurePerformance/index'],
    ['库存业务', 'MenuBackApply', '/pages/fuelrun/fuelApplication/index', 'fuelApplication:add'],
    ['库存监控', 'MenuOilsdashboard', '/pages/fuelrun/oilsdashboard/index'],
    ['网点变价', 'MenuChangePrice', '/pages/fuelsalesmgt/changePrice/index'],
    [
      '封包缴存申请',
      'MenuPacketApply',
      '/pages/generalmgt/packetDepositApply/index',
      'packetDepositApply:packagent',
      'packetDepositApply:packagentAdd',
      'packetDepositApply:bankDeposites',
      'packetDepositApply:bankDepositesAdd',
    ],
    [
      '封包缴存审批',
      'MenuPacketExamine',
      '/pages/generalmgt/packetDepositApprove/index',
      'packetDepositApprove:packagent',
      'packetDepositApprove:packagentAudit',
      'packetDepositApprove:bankDeposites',
      'packetDepositApprove:bankDepositesAudit',
    ],
    ['日结审核', 'MenuCheckDay', '/pages/generalmgt/endDayManage/index', 'endDayManage:edit'],
    ['站经理授权码', 'MenuStationCode', '/pages/generalmgt/authorizationCode/index'],
    ['设备准入', 'MenuHandPos', '/pages/handPos/index'],
    ['扫码上传', 'MenuScanUpload', 'scanUpload'],
    ['网点定位', 'MenuStationPosition', '/pages/sysmgt/stationPosition/index'],
    ['损耗管理', 'MenuStationShrinkMain', '/pages/shrinkmgt/station/plan/index'],
    ['配送计划', 'MenuCommonPlanList', '/pages/shrinkmgt/common/planList/index'],
    ['铅封异常确认', 'MenuSealError', '/pages/shrinkmgt/depot/sealError/index'],
    ['融合看板', 'MenuDataAnalysisIndex', '/pages/bizanalysis/dataAnalysis/index'],
    ['省公司经营作战', 'MenuDataAnalysisProvince', '/pages/bizanalysis/dataAnalysis/province'],
    ['地市经营作战', 'MenuDataAnalysisCity', '/pages/bizanalysis/dataAnalysis/city'],
    ['油站业绩', 'MenuDataAnalysisStation', '/pages/bizanalysis/dataAnalysis/station'],
    ['Tamaro业绩概览', 'MenuDataTamaroPerformance', '/pages/bizanalysis/dataAnalysis/performance'],
  ],
  门店管理: [
    [
      '订货申请',
      'MenuOrderGoods',
      '/pages/nonfuel/orderDoods/procuremgt/orderGoodsApply/index',
      'orderGoodsApply:submit',
      'orderGoodsApply:unSubmit',
      'orderGoodsApply:audit',
      'orderGoodsApply:refuse',
    ],
    [
      '门店收货',
      'MenuostoRecOrg',
      '/pages/nonfuel/orderDoods/procuremgt/stoRecOrg/index',
      'stoRecOrg:receivedGoods',
      'stoRecNote:account',
    ],
    [
      '库存管理',
      'MenustoChkHome',
      '/pages/nonfuel/orderDoods/cstorerun/stoChkHome/index',
      'stkDamage:approve',
      'stkDamage:stockOut',
      'stkDamageAudit:audit',
      'stkDamageAudit:cancel',
      'stkDamageAudit:stockOut',
      'allotApply:commit',
      'allotApplyApprove:termination',
      'allotOutStk:stockOut',
      'allotOutStk:withdraw',
      'allotOutStk:cancellation',
      'allotInStk:stockIn',
      'orderRtnPlat:approve',
      'orderRtnPlat:unSubmit',
      'orderRtnPlatAudit:convertBill',
      'stoChkPlnQuery:account',
      'stoChkPlnQuery:stop',
      'stoChkStkQuery:cancelBill',
      'stoChkStkQuery:preCheck',
      'stoChkStkQuery:approve',
      'stoChkStkQuery:check',
      'stoChkStkQuery:account',
      'stoChkStkQuery:submit',
      'stoChkStkQuery:summary',
      'stoChkStkQuery:start',
      'stoChkStkQuery:genDetail',
      'stoChkStkRsltQuery:account',
      'stoChkStkRsltQuery:invalid',
    ],
    [
      '门店新品提报',
      'MenustoNoil',
      '/pages/nonfuel/supplyChainCollaboration/newProductSubmission/index',
    ],
    ['陈列管理', 'MenuDisplayManagement', '/pages/nonfuel/displayManagement/displaytask/index'],
    [
      '商品位置查询',
      'MenuProductLocationQuery',
      '/pages/nonfuel/displayManagement/displayScan/index',
    ],
  ],
  会员营销: [
    ['个人客户权益', 'MenuInquiry', '/pages/membermgt/inquiry/index'],
    ['员工推荐统计', 'MenuEmployeeStatistics', '/pages/membermgt/employeeStatistics/index'],
    ['营销活动查询', 'MenuActivitymgtIocn', '/pages/marktmgt/activitymgt/index'],
  ],
  Brisvale推广码: [
    ['微信推荐注册', 'MenuRecommendRegister', '/pages/membermgt/recommendRegister/index'],
    ['微信推荐开卡', 'MenuRecommendCard', '/pages/membermgt/recommendCard/index'],
    ['支付宝推荐开卡', 'MenuRecommendCardALi', 'recommendCardALi'],
  ],
  非油管理: [
    ['执行管理', 'MenuSupervisor', '/pages/nonfuel/supervisoryManagement/supervisor/index'],
    ['AI执行管理', 'AiMenuSupervisor', '/pages/nonfuel/supervisoryManagement/aiSupervisor/index'],
    [
      '随机督导',
      'MenuRandomSupervision',
      '/pages/nonfuel/supervisoryManagement/randomSupervision/index',
    ],
    ['问题整改', 'MenuReform', '/pages/nonfuel/supervisoryManagement/reform/index'],
    ['验收管理', 'MenuAcceptance', '/pages/nonfuel/supervisoryManagement/acceptance/index'],
    ['问题反馈', 'MenuQuestion', '/pages/nonfuel/supervisoryManagement/question/index'],
    ['政策管理', 'MenuPolicy', '/pages/nonfuel/supervisoryManagement/policy/index'],
    ['明查通知', 'MenuPerceptive', '/pages/nonfuel/supervisoryManagement/perceptive/index'],
    ['单品预警', 'MenuItemWarning', '/pages/nonfuel/supervisoryManagement/ItemWarning/index'],
    ['销售预警', 'MenuSalesWarning', '/pages/nonfuel/supervisoryManagement/salesWarning/index'],
    ['采购预警', 'MenuPlanWarning', '/pages/nonfuel/supervisoryManagement/purchasingPlan/index'],
    ['预警通知', 'MenuForewarning', '/pages/nonfuel/supervisoryManagement/forewarning/index'],
    [
      '订货辅助',
      'MenuOrderAssistance',
      '/pages/nonfuel/supervisoryManagement/orderAssistance/index',
    ],
    [
      '督导新品提报',
      'MenustoNoilNew',
      '/pages/nonfuel/supplyChainCollaboration/newProductSubmission/index?planSrc=4',
    ],
    [
      '招商评议',
      'MenuInvestmentEvaluation',
      '/pages/nonfuel/supplyChainCollaboration/InvestmentEvaluation/index',
    ],
  ],
  风控管理: [
    ['人工风险事件', 'MenuRiskSearch', '/pages/riskmgt/examine/index', 'examine:add'],
    ['我发起的名单复核', 'MenuNameReview', '/pages/riskmgt/nameReview/index', 'nameReview:cancel'],
    [
      '我经办的名单复核',
      'MenuMyHandle',
      '/pages/riskmgt/myHandle/index',
      'myHandle:pass',
      'myHandle:reject',
    ],
    ['名单库', 'MenuNameList', '/pages/riskmgt/namelist/index', 'namlist:on', 'namelist:off'],
  ],
  设备智管: [
    ['检维修管理', 'MenuDeviceRepair', '/pages/device/repair/index', 'device:repair:query:revoke'],
    ['完好性检查', 'MenuDeviceIntegrity', '/pages/device/integrity/index'],
    ['预防性管理', 'MenuDevicePrevent', '/pages/device/prevent/index'],
    ['作业票管理', 'MenuDeviceTask', '/pages/device/task/index'],
    ['盘点管理', 'MenuDeviceInventory', '/pages/device/inventory/index'],
  ],
  油库管理: [
    ['油库施封', 'MenuDepotSeal', '/pages/shrinkmgt/depot/depotSeal/index'],
    ['铅封异常确认', 'MenuSealError', '/pages/shrinkmgt/depot/sealError/index'],
    ['铅封发放', 'MenuGrantSeal', '/pages/shrinkmgt/depot/grantSeal/index'],
    ['铅封报废', 'MenuDiscardSeal', '/pages/shrinkmgt/depot/discardSeal/index'],
    ['铅封查询', 'MenuQuerySeal', '/pages/shrinkmgt/depot/querySeal/index'],
    [
      '油品到站密度处理',
      'MenuStationDensityError',
      '/pages/shrinkmgt/depot/stationDensityError/index',
    ],
    ['油库密度异常确认', 'MenuDepotDensityError', '/pages/shrinkmgt/depot/depotDensityError/index'],
    ['出库密度问题', 'MenuOutDepotDensity', '/pages/shrinkmgt/depot/outDepotDensityError/index'],
    ['油库密度异常化验', 'MenuDepotDensityTest', '/pages/shrinkmgt/depot/depotDensityTest/index'],
    ['入库计量', 'MenuDepotMeasure', '/pages/shrinkmgt/depot/depotMeasure/index'],
    ['日盘点损溢', 'MenuDailyCheckLoss', '/pages/shrinkmgt/depot/dailyCheckLoss/index'],
    ['月盘点损溢', 'MenuMonthlyCheckLoss', '/pages/shrinkmgt/depot/monthlyCheckLoss/index'],
  ],
  帮助手册: [['帮助手册', 'MenuHelpManual', '/pages/home/operatingManual/index']],
}

/** What the device modules offer on their own menus, by the module's page. */
const functions: Record<string, Record<string, string>> = {
  MenuDeviceRepair: {
    Apply: '检维修申请',
    Check: '分公司确认',
    Supply: '检维修补录',
    Approval: '检维修审批',
    Plan: '计划下达',
    Scheduled: '实施进度维护',
    Start: '开始维修',
    Finish: '维修办结',
    Confirm: '检维修验收申请',
    ConfirmApproval: '检维修验收审批',
    Query: '检维修单据查询',
  },
  MenuDeviceIntegrity: {
    Inspect: '巡检检查',
    Upload: '数据上传',
    NFC: 'NFC卡片写入',
    Problem: '问题整改查询',
    Submit: '库站问题上报',
    Rectify: '自行整改填报',
    Execution: '巡检执行查询',
    Account: '巡检台账查询',
  },
  MenuDevicePrevent: { Service: '保养结果维护', Check: '检测结果维护' },
  MenuDeviceTask: {
    Apply: '作业票申请',
    Order: '作业票预约',
    OrderApproval: '作业票预约审批',
    Before: '作业前条件确认',
    Approval: '作业票审批',
    Process: '作业过程控制',
    CancelAndClose: '作业票取消与关闭',
    CancelApproval: '作业票取消审批',
    CloseDutyCheck: '作业负责人关闭确认',
    CloseInspectCheck: '作业检查人关闭确认',
    Query: '作业票查询',
  },
  MenuDeviceInventory: {
    Scan: '快速扫码',
    Query: '盘点查询',
    Download: '数据下载',
    Upload: '数据上传',
    Entry: '盘盈录入',
  },
}

/**
 * Shared by manager and clerk, who differ in what they go without and in the groups the manager
 * has besides.
 */
const stationGroups = ['运营管理', '门店管理', '会员营销', 'Brisvale推广码', '设备智管']

/**
 * Taken from both station roles; the supervisor, who has the same group of pages, keeps them.
 */
const regional = ['MenuDataAnalysisProvince', 'MenuDataAnalysisCity']

/** Pages for those who inspect stores, not for the stores. */
const supervising = [
  'MenuSupervisor',
  'MenuRandomSupervision',
  'MenuAcceptance',
  'MenuOrderAssistance',
  'MenustoNoilNew',
]

/**
 * Access is granted by whole groups and then narrowed by page, so a page added to a group reaches
 * each role with that group unless it is excluded here.
 */
interface Rights {
  /**
   * Names must match the keys of the groups table exactly. The help manual needn't be listed, as
   * menuOf gives it to every role.
   */
  groups: string[]
  /** Pages of these groups that the role lacks. */
  without?: string[]
  /** What it may do beyond its pages. */
  permissions?: string[]
  /**
   * Icons of pages, in the order they are to appear. Each must still be on the role's menu after
   * the exclusions, or favouritesOf throws.
   */
  favourites: string[]
}

/**
 * The Record type demands an entry for each role, so a new role doesn't compile until its rights
 * are written down. Excluding a page also withdraws its permissions: without MenuPacketExamine the
 * clerk has no packetDepositApprove:packagentAudit either.
 */
const rights: Record<Role, Rights> = {
  manager: {
    groups: [...stationGroups, '风控管理', '非油管理'],
    without: [...regional, ...supervising],
    permissions: ['home:fuelChart'],
    favourites: ['MenuCheckDay', 'MenuPacketExamine', 'MenuStationShrinkMain', 'MenuOrderGoods'],
  },
  clerk: {
    groups: stationGroups,
    without: [...regional, 'MenuPacketExamine', 'MenuCheckDay', 'MenuStationCode', 'MenuSealError'],
    favourites: ['MenuPacketApply', 'MenuostoRecOrg'],
  },
  keeper: {
    groups: ['油库管理', '设备智管'],
    permissions: ['shrinkmgt:app:sealError:storageSendOil'],
    favourites: ['MenuDepotSeal', 'MenuDepotMeasure', 'MenuDailyCheckLoss'],
  },
  office: {
    groups: ['油库管理'],
    permissions: ['shrinkmgt:app:sealError:storageBussinessOffice'],
    favourites: ['MenuSealError', 'MenuQuerySeal'],
  },
  driver: { groups: [], favourites: [] },
  supervisor: {
    groups: ['运营管理', '非油管理', '风控管理', '油库管理', '会员营销'],
    without: ['MenuChangePrice', 'MenuStationShrinkMain'],
    permissions: ['home:fuelChart', 'shrinkmgt:app:sealError:lossManager'],
    favourites: ['MenuSupervisor', 'MenuReform', 'MenuCashWarning'],
  },
}

export interface MenuEntry {
  /**
   * A number as text, counted up from the root's 1000; favourites give it as a number.
   */
  id: string
  /** The one at the top has none. */
  parentId: string | null
  /** 1 a group, 2 a page, 3 a permission. */
  type: string
  /**
   * Normally type plus one: 2 for groups, 3 for pages, 4 for permissions. The root has 1, and the
   * functions of device modules are given 2 although they hang below a page.
   */
  level: string
  name: string
  icon: string
  /**
   * For a permission this holds the permission itself, such as fuelApplication:add, not a path.
   */
  router: string
  /**
   * The place in the complete list, so a role's menu has gaps in it but keeps the order.
   */
  showOrder: number
  showFlag: 1
  keepAliveFlag: 0
}

/**
 * The id of the first entry and the base for all others. Groups name it as their parent, so the
 * root must be added before anything else.
 */
const root = '1000'

/** Every entry has the same id for everybody who has it. */
const everything = (() => {
  const entries: MenuEntry[] = []
  // Appends one entry and returns its id for use as the parent of the next ones. Adding a parent
  // before its children is what lets menuOf work in a single pass.
  const add = (
    parentId: string | null,
    type: 1 | 2 | 3,
    name: string,
    icon = '',
    router = '',
    level = parentId ? type + 1 : 1,
  ) => {
    // Read before the push, so it starts at 0 for the root.
    const showOrder = entries.length
    // The root gets 1000, the first group 1001 and its first page 1002. The fifth page of that
    // group is 1006, and its permission fuelApplication:add takes 1007, so permissions use up
    // numbers as well.
    const id = String(Number(root) + showOrder)
    entries.push({
      id,
      parentId,
      type: String(type),
      level: String(level),
      name,
      icon,
      router,
      showOrder,
      showFlag: 1,
      keepAliveFlag: 0,
    })
    return id
  }
  add(null, 1, 'Quellin')
  for (const [group, pages] of Object.entries(groups)) {
    const groupId = add(root, 1, group)
    for (const [name, icon, router, ...permissions] of pages) {
      // Permissions and functions follow directly after their page and take its id as parent, so
      // they come and go with it.
      const pageId = add(groupId, 2, name, icon, router)
      for (const permission of permissions) add(pageId, 3, name, '', permission)
      // Icon and key are joined into an icon of its own, MenuDeviceRepair and Apply giving
      // MenuDeviceRepairApply, by which a single function could be excluded, too. Pages without
      // functions fall back to an empty object.
      for (const [key, label] of Object.entries(functions[icon] ?? {}))
        add(pageId, 2, label, icon + key, '', 2)
    }
  }
  // Permissions that belong to no page hang directly below the root. The Set gives home:fuelChart
  // one entry although two roles hold it. The permission also serves as the name, because that is
  // what menuOf compares.
  for (const permission of new Set(Object.values(rights).flatMap((own) => own.permissions ?? [])))
    add(root, 3, permission, '', permission)
  return entries
})()

/**
 * Returns the shared entries themselves, not copies, so callers mustn't change them: a change
 * would show up for every role.
 */
export function menuOf(role: Role): MenuEntry[] {
  const own = rights[role]
  // Ids the role has so far. It starts with the root and grows during the filtering.
  const granted = new Set([root])
  return everything.filter(({ id, parentId, type, name, icon }) => {
    // An entry is in if it is the root, if its parent is in and its icon isn't excluded, if it is
    // one of the role's groups, or if it is a permission given to the role by name. The second
    // case has to leave out children of the root: the root is always granted, so otherwise every
    // group and every separate permission would pass for everybody.
    const has =
      id === root ||
      (parentId !== root && granted.has(parentId!) && !own.without?.includes(icon)) ||
      (type === '1' && [...own.groups, '帮助手册'].includes(name)) ||
      (type === '3' && own.permissions?.includes(name))
    // This must happen within the pass, as the children come later and ask for their parent. For
    // the clerk, MenuPacketExamine is never added, so its four permissions fail in turn.
    if (has) granted.add(id)
    return has
  })
}

/**
 * Translates the icons of a role's favourites into numeric ids, in the order of its rights; a
 * driver gets an empty list.
 */
export function favouritesOf(role: Role) {
  // Searching the role's own menu instead of the complete list matters where an icon occurs twice:
  // the office gets the MenuSealError of the depot group, not the earlier one of a group it
  // doesn't have.
  const own = menuOf(role)
  return rights[role].favourites.map((icon) => Number(own.find((entry) => entry.icon === icon)!.id))
}
