import type { ApiResponse } from '@/config/request'
import { BaseService, serviceDecorator } from '@/config/service'

/** These answers have no code; they say themselves whether they succeeded. */
interface Outcome {
  success: boolean
  message?: string
}

/** Store supervision: visits, rectification, notices, feedback, warnings. */
export default serviceDecorator(
  { namespace: 'dryopapi', prefix: 'dryopapi', url: 'supopsrv' },
  class extends BaseService<Outcome> {
    locateNearbyStores = this.post('/mgta/ordergoods/locateNearbyStores')
    saveAdjust = this.post('/mgta/ordergoods/saveAdjust')
    getAdjustPlu = this.post('/mgta/ordergoods/getAdjustPlu')
    saveBound = this.post('/mgta/ordergoods/saveBound')

    SV_ITEM_CATE = this.getBare('/dictionaries/query?id=SV_ITEM_CATE')
    SV_REFORM_TYPE = this.getBare('/dictionaries/query?id=SV_REFORM_TYPE')
    dictionaries = this.get('/dictionaries/query?id=SV_STATION_DISTANCE')

    list = this.postFilled('/mgta/plan-action/page')
    itemPage = this.getByValue('/mgta/plan-action/getItemByActionId?actionId=')
    remove = this.post('/mgta/plan-action/issue-remove-new')
    issueDetail = this.get('/mgta/plan-action/issue-detail-new')
    issueUpdate = this.post('/mgta/plan-action/issue-update-new')
    resultDetail = this.get('/mgta/plan-action/getActionSummaryAfterSubmit')
    getActionTime = this.getByValue('/mgta/plan-action/getActionTime?actionId=')
    start = this.post('/mgta/plan-action/start')
    appTtemDetail = this.get('/mgta/plan-action/getCheckItemInfoNew')
    updateStatus = this.post('/mgta/plan-action/item-result-update-status-new')
    allItems = this.post('/mgta/plan-action/access-all-items-new')
    over = this.post('/mgta/plan-action/over-new')
    planSubmit = this.post('/mgta/plan-action/submit-new')
    issueSave = this.post('/mgta/plan-action/issue-save-new')
    getStationInfoByActionId = this.get('/mgta/plan-action/getStationInfoByActionId')
    getActionInfo = this.get('/mgta/plan-action/getActionInfo')
    recheck = this.post('/mgta/plan-action/recheck')
    mingchaPage = this.post('/mgta/plan-action/mingchaPage')
    mingchaDetail = this.get('/mgta/plan-action/mingchaDetail')
    mingchaReceive = this.post('/mgta/plan-action/mingchaReceive')
    getReformOrg = <T = unknown>({ actionId }: { actionId: string }) =>
      this.request<ApiResponse<T> & Outcome>({
        url: '/mgta/plan-action/getReformOrg',
        data: { actionId },
      })
    getReformPost = this.getByValue('/mgta/plan-action/getReformPost?orgCode=')

    page = this.post('/mgta/reform/page')
    detail = this.getByValue('/mgta/reform/detail?reformId=')
    submit = this.post('/mgta/reform/submit')
    sign = this.post('/mgta/reform/sign')

    upload = this.post('/mgta/file/upload')
    signature = this.getByValue('/mgta/file/base64Img?key=')
    uploadNew = this.post('/mgta/file/uploadNew')
    viewVideo = this.getByValue('/mgta/file/viewVideo?')

    signatureFile = this.get('/file/base64Vedio')
    limit = this.get('/file/limit')

    acceptPage = this.post('/mgta/reform-accept/page')
    acceptDetail = this.getByValue('/mgta/reform-accept/detail?reformId=')
    accept = this.post('/mgta/reform-accept/accept')

    feedbackPage = this.post('/mgta/policy/feedbackPage')
    getUserPolicy = this.post('/mgta/policy/getUserPolicy')
    receive = this.post('/mgta/policy/receive')

    handlePage = this.post('/mgta/feedback/page')
    feedbackDetail = this.get('/mgta/feedback/detail')
    code = this.get('/mgta/feedback/code')
    feedbackSave = this.post('/mgta/feedback/save')
    feedbackSign = this.post('/mgta/feedback/sign')

    getCurrentOrgLevelPost = this.get('/mgtb/userinfo/getCurrentOrgLevelPost')
    getUpperOrgLevelPost = this.get('/mgtb/userinfo/getUpperOrgLevelPost')
    getPostByOrgCode = this.getByValue('/mgtb/userinfo/getPostByOrgCode?orgCode=')

    alertPage = this.post('/mgta/alertcoop/alert-page')
    alertDetail = this.get('/mgta/alertcoop/alert-detail')
    alertSubmit = this.post('/mgta/alertcoop/alert-submit')

    salesPlanPage = this.post('/mgta/salesPlan/page')
    salesPlanDetail = this.getByValue('/mgta/salesPlan/detail?id=')
    salesPlanSubmit = this.post('/mgta/salesPlan/submit')

    tempPage = this.post('/mgta/random/tempPage')
    tempDetail = this.post('/mgta/random/tempDetail')
    randomSave = this.post('/mgta/random/save')

    warnPage = this.post('/mgta/illegal/warnPage')
    warnDetail = this.post('/mgta/illegal/warnDetail')
    feedbackWarn = this.post('/mgta/illegal/feedbackWarn')

    reviewPage = this.postFilled('/mgta/plan-ai/reviewPage')
    reviewDetail = this.post('/mgta/plan-ai/reviewDetail')
    reviewSave = this.post('/mgta/plan-ai/reviewSave')
    reviewSubmit = this.post('/mgta/plan-ai/reviewSubmit')
    reviewReport = this.post('/mgta/plan-ai/reviewReport')

    purchasePlan = this.post('/mgta/purchasePlan/page')
    purchasePlanPlanDetail = this.getByValue('/mgta/purchasePlan/detail?id=')
    purchasePlanPlanSubmit = this.post('/mgta/purchasePlan/submit')

    resultPage = this.post('/mgta/action-result/page')
    clazz = <T = unknown>({ clazzLevel, pid }: { clazzLevel: number; pid?: string }) =>
      this.request<ApiResponse<T> & Outcome>({ url: '/mgtb/clazz', data: { clazzLevel, pid } })
  },
)
