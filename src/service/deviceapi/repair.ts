import { BaseService, serviceDecorator } from '@/config/service'

/** Repair orders. */
export default serviceDecorator(
  { namespace: 'repair', prefix: 'devicemgtapi', url: 'bc-device/repair' },
  class extends BaseService {
    listOrders = this.post('/repairManage/repairOrder/listOrders')
    listRepairPlan = this.post('/repairManage/repairOrder/listRepairPlan')
    saveInvoice = this.post('/repairManage/repairOrder/saveOrder')
    comitSure = this.post('/repairManage/repairOrder/comitSure')
    sendOrder = this.post('/repairManage/repairOrder/sendOrder')
    deleteInvoice = this.post('/repairManage/repairOrder/deleteOrder')
    disableInvoice = this.post('/repairManage/repairOrder/discardOrder')
    firstExamBack = this.post('/repairManage/repairOrder/firstExamBack')
    comSure = this.post('/repairManage/repairOrder/comSure')
    comitWait = this.post('/repairManage/repairOrder/comitWait')
    comNotSure = this.post('/repairManage/repairOrder/comNotSure')
    auditInvoice = this.post('/repairManage/repairOrder/auditOrder')
    savePlan = this.post('/repairManage/repairOrder/saveRepairContent')
    sendPlan = this.post('/repairManage/repairOrder/repairPlanRelease')
    finishJobs = this.post('/repairManage/repairOrder/finishJobs')
    saveCheck = this.post('/repairManage/repairOrder/saveCheck')
    sendCheck = this.post('/repairManage/repairOrder/sendCheck')
    approvalCheck = this.post('/repairManage/repairOrder/approvalCheck')
    cancelOrder = this.post('/repairManage/repairOrder/cancelOrder')

    listOrderByReachUser = this.post('/appRepairOrder/listOrderByReachUser')
    submitEnterRepair = this.post('/appRepairOrder/submitEnterRepair')
    submitFinishRepair = this.post('/appRepairOrder/submitFinishRepair')

    listRepairDetail = this.post('/repairDetail/listRepairDetail')
    listRecord = this.post('/repairDetail/listRepairRecord')
    getRepairMoney = this.get('/repairDetail/listRepairNumberAndMoney')
    listRepairAccessoryDetail = this.post('/repairDetail/listRepairAccessoryDetail')

    listDevZjzForOrder = this.post('/supplier/devSupplierInfo/listDevZjzForOrder')
    listSupplier = this.post('/supplier/devSupplierInfo/listDevSupplierInfoForOrder')

    listGress = this.post('/implGress/listGress')
    saveGress = this.post('/implGress/saveGress')
    delGress = this.post('/implGress/delGress')

    listDevRepairPlan = this.post('/devRepairPlan/listDevRepairPlan')
    listBudgeBreakDown = this.post('/devBudgetDeptAdjust/listDevBudgetSubdeptForOrder')
    listScheme = this.post('/repairManage/repairScheme/listSchemes')
    listMaterial = this.post('/repairManage/repairMaterialInfo/listMaterialInfos')
    selectEvaluateResult = this.post('/supplier/devSupplierEvaluate/selectEvaluateResult')
  },
)
