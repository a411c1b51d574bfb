import { BaseService, serviceDecorator } from '@/config/service'

/** Depot seals, what went wrong with them, and metering. A final A: appearance, not density. */
export default serviceDecorator(
  { namespace: 'depotSeal', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    queryDepotLeadSealList = this.post('/lotbselossstationsealing/queryDepotLeadSealList')
    getOilGrantSealDetail = this.post('/lotbselossstationsealing/queryDepotLeadSealDetail')
    getSealingInfoByPlanOrdIds = this.post('/lotbselossstationsealing/getSealingInfoByPlanOrdIds')
    lotbselossstationsealingSave = this.post('/lotbselossstationsealing/save')
    rejectSeal = this.post('/lotbselossstationsealing/overrule')

    listBySealIssue = this.post('/lotbplandtlsta/listBySealIssue')
    getOilDepotSealingList = this.post('/lotbplandtlsta/listBySealingNew')
    getSealHandle = this.post('/lotbplandtlsta/listBySealingUnusualHandle')
    getAssayedS = this.post('/lotbplandtlsta/listBySealingUnusualAnalysis')

    getSealIssueInfo = this.post('/lotbselosssealissue/getSealIssueInfo')
    saveSealIssueInfo = this.post('/lotbselosssealissue/save')

    stationunusualSaveUpdate = this.post('/lotbselossstationunusual/update')
    stationunusualList = this.post('/lotbselossstationunusual/listAll')
    stationunusualSave = this.post('/lotbselossstationunusual/save')

    lotbselossunloadunusualSave = this.post('/lotbselossunloadunusual/save')
    lotbselossunloadunusualListAll = this.post('/lotbselossunloadunusual/listAll')

    issueInstructionA = this.post('/lotbselossappearqualaccept/issueInstruction')
    cancelAssayedInstrA = this.post('/lotbselossappearqualaccept/cancelAssayedInstr')
    doNotunloadA = this.post('/lotbselossappearqualaccept/doNotunload')
    unloadA = this.post('/lotbselossappearqualaccept/unload')
    getNotHandleA = this.post('/lotbselossappearqualaccept/getNotHandle')
    getHandledA = this.post('/lotbselossappearqualaccept/getHandled')
    getNotAssayA = this.post('/lotbselossappearqualaccept/getNotAssay')
    getAssayedA = this.post('/lotbselossappearqualaccept/getAssayed')
    assayA = this.post('/lotbselossappearqualaccept/assay')
    assayedCancelA = this.post('/lotbselossappearqualaccept/assayedCancel')
    save2 = this.post('/lotbselossappearqualaccept/save2')
    submit2 = this.post('/lotbselossappearqualaccept/submit2')
    cancel2 = this.post('/lotbselossappearqualaccept/cancel2')
    handleA = this.post('/lotbselossappearqualaccept/handle')

    issueInstruction = this.post('/lotbselossdensityunnormal/issueInstruction')
    cancelAssayedInstr = this.post('/lotbselossdensityunnormal/cancelAssayedInstr')
    doNotunload = this.post('/lotbselossdensityunnormal/doNotunload')
    unload = this.post('/lotbselossdensityunnormal/unload')
    getNotHandle = this.post('/lotbselossdensityunnormal/getNotHandle')
    getHandled = this.post('/lotbselossdensityunnormal/getHandled')
    getNotAssay = this.post('/lotbselossdensityunnormal/getNotAssay')
    getAssayed = this.post('/lotbselossdensityunnormal/getAssayed')
    assay = this.post('/lotbselossdensityunnormal/assay')
    assayedCancel = this.post('/lotbselossdensityunnormal/assayedCancel')
    handleDensityError = this.post('/lotbselossdensityunnormal/handle')
    saveDensityError = this.post('/lotbselossdensityunnormal/save')
    submitDensityError = this.post('/lotbselossdensityunnormal/submit')
    cancelDensityError = this.post('/lotbselossdensityunnormal/cancel')

    storageMeasurementList = this.post('/lotbstoragecalculate/list')
    selectInAcceptNumberList = this.post('/lotbstoragecalculate/selectInAcceptNumberList')
    storageMeasurementUpdate = this.post('/lotbstoragecalculate/update')
    storageMeasurementSave = this.post('/lotbstoragecalculate/add')
    getStoragecalculateDetail = this.post('/lotbstoragecalculate/getDetail')
    selectOne = this.post('/lotbstoragecalculate/selectOne')
    revoke = this.post('/lotbstoragecalculate/revoke')
  },
)
