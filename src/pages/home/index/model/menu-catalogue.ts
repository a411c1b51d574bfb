/** What a menu entry of the back end looks like here, and where it leads. */
export interface WorkbenchEntry {
  /** A menu entry names its catalogue entry in its `icon`. */
  name: string
  label: string
  /** A page, or something that the workbench itself does. */
  link: string
  icon: string
}

type Row = readonly [label: string, page: string, picture: string]

const folders: Record<string, Record<string, Row>> = {
  '/pages/bizanalysis/': {
    MenuOilDaily: ['油品日结信息', 'oilStack/index', 'menu-oil-daily.png'],
    MenuUnOilDaily: ['非油日结信息', 'unOilStack/index', 'menu-unoil-daily.png'],
    MenuCashWarning: ['现金缴存预警', 'cashWarning/index', 'menu-cash-warning.png'],
    MenuDataAnalysisIndex: ['融合看板', 'dataAnalysis/index', 'menu-dataanalysis-index.png'],
    MenuDataAnalysisProvince: [
      '省公司经营作战',
      'dataAnalysis/province',
      'menu-dataanalysis-province.png',
    ],
    MenuDataAnalysisCity: ['地市经营作战', 'dataAnalysis/city', 'menu-dataanalysis-city.png'],
    MenuDataAnalysisStation: ['油站业绩', 'dataAnalysis/station', 'menu-dataanalysis-station.png'],
    MenuDataTamaroPerformance: [
      'Tamaro业绩概览',
      'dataAnalysis/performance',
      'menu-data-tamaro-performance.png',
    ],
    MenuMeasurePerformance: [
      '联量绩效',
      'measurePerformance/index',
      'menu-measure-performance.png',
    ],
  },
  '/pages/fuelrun/': {
    MenuBackApply: ['库存业务申请与审批', 'fuelApplication/index', 'menu-back-apply.png'],
    MenuOilsdashboard: ['库存监控', 'oilsdashboard/index', 'menu-oilsdashboard.png'],
  },
  '/pages/fuelsalesmgt/': {
    MenuChangePrice: ['网点变价', 'changePrice/index', 'menu-change-price.png'],
  },
  '/pages/generalmgt/': {
    MenuPacketApply: ['封包缴存申请', 'packetDepositApply/index', 'menu-packet-apply.png'],
    MenuPacketExamine: ['封包缴存审批', 'packetDepositApprove/index', 'menu-packet-examine.png'],
    MenuCheckDay: ['日结审核', 'endDayManage/index', 'menu-check-day.png'],
    MenuStationCode: ['站经理授权码', 'authorizationCode/index', 'menu-station-code.png'],
  },
  '/pages/riskmgt/': {
    MenuRiskSearch: ['人工风险事件查询', 'examine/index', 'menu-risk-search.png'],
    MenuNameReview: ['我发起的名单复核', 'nameReview/index', 'menu-name-review.png'],
    MenuMyHandle: ['我经办的名单复核', 'myHandle/index', 'menu-my-handle.png'],
    MenuNameList: ['名单库', 'namelist/index', 'menu-name-list.png'],
  },
  '/pages/membermgt/': {
    MenuInquiry: ['个人客户权益规则查询', 'inquiry/index', 'menu-inquiry.png'],
    MenuEmployeeStatistics: [
      '员工推荐统计查询',
      'employeeStatistics/index',
      'menu-employee-statistics.png',
    ],
    MenuRecommendRegister: [
      '微信推荐注册',
      'recommendRegister/index',
      'menu-recommend-register.png',
    ],
    MenuRecommendCard: ['微信推荐开卡', 'recommendCard/index', 'menu-recommend-card.png'],
  },
  '/pages/marktmgt/': {
    MenuActivitymgtIocn: ['营销活动查询', 'activitymgt/index', 'menu-activity-query.png'],
  },
  '/pages/nonfuel/supervisoryManagement/': {
    AiMenuSupervisor: ['AI执行管理', 'aiSupervisor/index', 'menu-aiMenuSupervisor.png'],
    MenuSupervisor: ['执行管理', 'supervisor/index', 'menu-supervisor.png'],
    MenuReform: ['问题整改', 'reform/index', 'menu-reform.png'],
    MenuQuestion: ['问题反馈', 'question/index', 'menu-question.png'],
    MenuPolicy: ['政策管理', 'policy/index', 'menu-zc.png'],
    MenuPerceptive: ['明查通知', 'perceptive/index', 'menu-perceptive.png'],
    MenuAcceptance: ['验收管理', 'acceptance/index', 'menu-acceptance.png'],
    MenuItemWarning: ['单品预警', 'ItemWarning/index', 'menu-ItemWaring.png'],
    MenuSalesWarning: ['销售预警', 'salesWarning/index', 'menu-ItemWaring.png'],
    MenuPlanWarning: ['采购预警', 'purchasingPlan/index', 'menu-plan-warning.png'],
    MenuForewarning: ['预警通知', 'forewarning/index', 'menu-plan-warning.png'],
    MenuRandomSupervision: ['随机督导', 'randomSupervision/index', 'menu-randomSupervision.png'],
    MenuOrderAssistance: ['订货辅助', 'orderAssistance/index', 'menu-orderAssistance.png'],
  },
  '/pages/nonfuel/orderDoods/': {
    MenuOrderGoods: ['订货申请', 'procuremgt/orderGoodsApply/index', 'menu-orderGoods.svg'],
    MenuostoRecOrg: ['门店收货', 'procuremgt/stoRecOrg/index', 'menu-stoRecOrg.png'],
    MenustoChkHome: ['库存管理', 'cstorerun/stoChkHome/index', 'menu-stoChkHome.png'],
  },
  '/pages/nonfuel/supplyChainCollaboration/': {
    MenustoNoilNew: ['督导新品提报', 'newProductSubmission/index?planSrc=4', 'menu-noil.png'],
    MenustoNoil: ['门店新品提报', 'newProductSubmission/index', 'menu-noil.png'],
    MenuInvestmentEvaluation: [
      '招商评议',
      'InvestmentEvaluation/index',
      'menu-investmentEvaluation.png',
    ],
  },
  '/pages/nonfuel/displayManagement/': {
    MenuDisplayManagement: ['陈列管理', 'displaytask/index', 'menu-display-management.png'],
    MenuProductLocationQuery: [
      '商品位置查询',
      'displayScan/index',
      'menu-product-location-query.png',
    ],
  },
  '/pages/shrinkmgt/': {
    MenuStationShrinkMain: ['损耗管理', 'station/plan/index', 'menu-station-shrink-main.png'],
    MenuCommonPlanList: ['配送计划', 'common/planList/index', 'menu-common-plans.png'],
  },
  '/pages/shrinkmgt/depot/': {
    MenuDepotSeal: ['油库施封', 'depotSeal/index', 'menu-depot-seal.png'],
    MenuSealError: ['铅封异常确认', 'sealError/index', 'yjsbg.png'],
    MenuGrantSeal: ['铅封发放', 'grantSeal/index', 'qfqr.png'],
    MenuDiscardSeal: ['铅封报废', 'discardSeal/index', 'yjsbg.png'],
    MenuQuerySeal: ['铅封查询', 'querySeal/index', 'qfqr.png'],
    MenuStationDensityError: [
      '油品到站密度处理',
      'stationDensityError/index',
      'menu-station-density-error.png',
    ],
    MenuDepotDensityError: [
      '油库密度异常确认',
      'depotDensityError/index',
      'menu-depot-density-error.png',
    ],
    MenuDepotMeasure: ['入库计量', 'depotMeasure/index', 'menu-depot-measure.png'],
    MenuDailyCheckLoss: ['日盘点损溢', 'dailyCheckLoss/index', 'menu-daily-check-loss.png'],
    MenuMonthlyCheckLoss: ['月盘点损溢', 'monthlyCheckLoss/index', 'menu-monthly-check-loss.png'],
    MenuOutDepotDensity: [
      '出库密度问题',
      'outDepotDensityError/index',
      'menu-out-depot-density.png',
    ],
    MenuDepotDensityTest: [
      '油库密度异常化验',
      'depotDensityTest/index',
      'menu-depot-density-test.png',
    ],
  },
  '/pages/device/': {
    MenuDeviceInventory: ['盘点管理', 'inventory/index', 'menu-device-inventory.png'],
    MenuDeviceRepair: ['检维修管理', 'repair/index', 'menu-device-repair.png'],
    MenuDeviceIntegrity: ['完好性检查', 'integrity/index', 'menu-device-integrity.png'],
    MenuDeviceTask: ['作业票管理', 'task/index', 'menu-device-task.png'],
    MenuDevicePrevent: ['预防性管理', 'prevent/index', 'menu-device-prevent.png'],
  },
  '/pages/': {
    MenuHelpManual: ['帮助手册', 'home/operatingManual/index', 'menu-help-manual.png'],
    MenuDemo: ['组件示例', 'demo/index', 'menu-oil-daily.png'],
    MenuHandPos: ['设备准入', 'handPos/index', 'menu-hand-pos.png'],
    MenuStationPosition: [
      '网点定位',
      'sysmgt/stationPosition/index',
      'menu-investmentEvaluation.png',
    ],
  },
  '': {
    MenuScanUpload: ['扫码上传', 'scanUpload', 'menu-scan-upload.png'],
    MenuRecommendCardALi: ['支付宝推荐开卡', 'recommendCardALi', 'menu-recommend-card-ali.png'],
  },
}

const pictureFolder = (folder: string) =>
  folder.includes('shrinkmgt') ? '/static/image/shrinkmgt/menu/' : '/static/image/menu/'

export const catalogue: readonly WorkbenchEntry[] = Object.entries(folders).flatMap(
  ([folder, entries]) =>
    Object.entries(entries).map(([name, [label, page, picture]]) => ({
      name,
      label,
      link: folder + page,
      icon: pictureFolder(folder) + picture,
    })),
)
