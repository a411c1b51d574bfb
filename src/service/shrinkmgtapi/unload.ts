import { BaseService, serviceDecorator } from '@/config/service'

/** The steps of unloading a tanker, for stations and drivers. */
export default serviceDecorator(
  { namespace: 'unload', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    getCheckItemList = this.post('/lotbselossunloadcheck/itemList')
    getCheckList = this.post('/lotbselossunloadcheck/list')
    saveCheckitemList = this.post('/lotbselossunloadcheck/save')
    updateCheckitemList = this.post('/lotbselossunloadcheck/updateOilStation')

    deliveryOrderCheck = this.post('/lotbplandtlsta/deliveryOrderCheck')
    getIsStationWarehouse = this.post('/lotbplandtlsta/getIsStationWarehouse')
    getTankAvailableVolumeCheck = this.post('/lotbplandtlsta/tankAvailableVolumeCheck')
    densityEarlyWarning = this.post('/lotbplandtlsta/densityEarlyWarning')
    isDeliveryOrderCheckDone = this.post('/lotbplandtlsta/isDeliveryOrderCheckDone')
    saveDeliveryOrderCheck = this.post('/lotbplandtlsta/saveDeliveryOrderCheck')

    getStepStatus = this.post('/lotbselossunloadsteprec/listAll')
    saveStepStatus = this.post('/lotbselossunloadsteprec/save')

    ifReceiverOilByHandRequest = this.post('/lotbselosshandrecswitch/listAll')
    isHande = this.post('/lotbselosshandrecswitch/isHande')

    getTankStableOilLeftTime = this.post('/lotbselossinsidetanker/getTankStableOilLeftTime')
    lotbselossinsidetankerSave = this.post('/lotbselossinsidetanker/save')

    getSelossleadcheck = this.post('/lotbselossleadcheck/list')
    getSealingList = this.post('/lotbselossleadcheck/getLeadImgAndNumber')
    selossleadcheckSave = this.post('/lotbselossleadcheck/save')

    getAppearQualaccept = this.post('/lotbselossappearqualaccept/getAppearQualaccept')
    lotbselossappearqualacceptSave = this.post('/lotbselossappearqualaccept/save')
    submitA = this.post('/lotbselossappearqualaccept/submit')
    cancelA = this.post('/lotbselossappearqualaccept/cancel')

    getStandardDensity = this.post('/lotbselossstandardtest/getStandardDensity')
    qualityCheck = this.post('/lotbselossstandardtest/qualityCheck')
    lotbselossstandardtestSave = this.post('/lotbselossstandardtest/save')

    getGrtankOil = this.post('/lotbselossgrtankoil/getGrtankOil')
    getGrtankOilSave = this.post('/lotbselossgrtankoil/save')

    lotbselossunloadtimingList = this.post('/lotbselossunloadtiming/queryUnloadTiming')
    lotbselossunloadtimingSave = this.post('/lotbselossunloadtiming/save')
    lotbselossunloadtimingEnd = this.post('/lotbselossunloadtiming/end')

    getSceneConfirm = this.post('/lotbsceneconfirm/getSceneConfirm')
    getSelossDamageJudgInfo = this.post('/lotbsceneconfirm/getSelossDamageJudgInfo')
    checkOilHeightAndTemp = this.post('/lotbsceneconfirm/checkOilHeightAndTemp')
    lotbsceneconfirmSave = this.post('/lotbsceneconfirm/save')

    lotbselossstationsealingListAll = this.post('/lotbselossstationsealing/listAll')
    lotbselossstationsealingSave = this.post('/lotbselossstationsealing/save')

    getBackhaulSeal = this.post('/hgyseal/getBackhaulSeal')
    saveBackhaulSeal = this.post('/hgyseal/saveBackhaulSeal')

    getJudgconfirm = this.post('/stationConfirm/info')
    judgconfirmSave = this.post('/stationConfirm/save')

    receiverOilByHandListAll = this.post('/lotbselossunloadmanurece/listAll')
    receiverOilByHandlistDetail = this.post('/lotbselossditnetrece/listAll')
    getGrtankOilAfter = this.post('/lotbselossgrtankoil/getGrtankOil/after')
    getPreReceiveingOilInfoList = this.post('/lotbselossdamagejudginfo/listAll')
    lotbselossinvokerecList = this.post('/lotbselossinvokerec/list')
    invokeEnterpriseWxInterface = this.post('/commonController/invokeEnterpriseWxInterface')
    getPlanDriverDetail = this.post('/optimizationWay/lotbpsplanstat/driverInfo')
  },
)
