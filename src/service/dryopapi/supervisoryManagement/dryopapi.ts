import { serviceDecorator, VerdictService, type NumberedPage, type NumberedRows } from '@/request'
import type {
  AcceptanceRow,
  NewTicket,
  NoFilters,
  Policy,
  PolicyRow,
  Reform,
  ReformAnswer,
  ReformRow,
  StoreWarning,
  StoreWarningRow,
  Ticket,
  TicketClass,
  TicketRow,
  TicketSignature,
  Verdict,
} from './follow-up.types'
import type {
  CheckGroup,
  Inspection,
  InspectionNotice,
  IssueToSave,
  NearbyStore,
  NewVisit,
  PhotoReport,
  PhotoVisit,
  PlanItem,
  PlanItemDetail,
  PlanItemId,
  Post,
  ReformTargets,
  Shelf,
  ShelfPhotos,
  Template,
  TemplateItem,
  Visit,
  VisitedStore,
  VisitId,
  VisitState,
  VisitSummary,
} from './visits.types'
import type {
  GoodsWarning,
  OrderLine,
  PlanWarning,
  PlanWarningAnswer,
  WarningTask,
} from './warnings.types'

interface Id {
  id?: string
}

/** A page of the rows with one status. */
interface StatusPage extends NumberedPage {
  status: string
}

/** Store supervision: visits, rectification, notices, feedback, warnings. */
export default serviceDecorator(
  { namespace: 'dryopapi', prefix: 'dryopapi', url: 'supopsrv' },
  class extends VerdictService {
    locateNearbyStores = this.post<{ latitude?: string; longitude?: string }, NearbyStore[]>(
      '/mgta/ordergoods/locateNearbyStores',
    )
    saveAdjust = this.post<OrderLine[]>('/mgta/ordergoods/saveAdjust')
    getAdjustPlu = this.post<{ orgCode?: string; pluInfo: string }, OrderLine[]>(
      '/mgta/ordergoods/getAdjustPlu',
    )
    saveBound = this.post<OrderLine[]>('/mgta/ordergoods/saveBound')

    SV_ITEM_CATE = this.getBare('/dictionaries/query?id=SV_ITEM_CATE')
    SV_REFORM_TYPE = this.getBare('/dictionaries/query?id=SV_REFORM_TYPE')
    /** How near to a store one has to be to clock in. */
    dictionaries = this.get<object, { name: string }[] | undefined>(
      '/dictionaries/query?id=SV_STATION_DISTANCE',
    )

    list = this.postFilled<StatusPage & { cateCode: string }, NumberedRows<Visit>>(
      '/mgta/plan-action/page',
    )
    itemPage = this.getByValue<CheckGroup<PlanItem>[]>(
      '/mgta/plan-action/getItemByActionId?actionId=',
    )
    /** Takes the ids of issues. */
    remove = this.post<string[]>('/mgta/plan-action/issue-remove-new')
    issueDetail = this.get<{ issueId: string }, IssueToSave>('/mgta/plan-action/issue-detail-new')
    issueUpdate = this.post<IssueToSave>('/mgta/plan-action/issue-update-new')
    resultDetail = this.get<VisitId, VisitSummary>('/mgta/plan-action/getActionSummaryAfterSubmit')
    /** When the supervisor clocked in, if so. */
    getActionTime = this.getByValue<string | undefined>('/mgta/plan-action/getActionTime?actionId=')
    start = this.post<VisitId & { clockInlLongitude?: string; clockInlLatitude?: string }>(
      '/mgta/plan-action/start',
    )
    appTtemDetail = this.get<PlanItemId, PlanItemDetail>('/mgta/plan-action/getCheckItemInfoNew')
    updateStatus = this.post<PlanItemId & { resultCode: string }>(
      '/mgta/plan-action/item-result-update-status-new',
    )
    allItems = this.post<VisitId>('/mgta/plan-action/access-all-items-new')
    over = this.post<VisitId>('/mgta/plan-action/over-new')
    planSubmit = this.post<VisitId>('/mgta/plan-action/submit-new')
    issueSave = this.post<IssueToSave>('/mgta/plan-action/issue-save-new')
    getStationInfoByActionId = this.get<VisitId, VisitedStore>(
      '/mgta/plan-action/getStationInfoByActionId',
    )
    getActionInfo = this.get<VisitId, VisitState>('/mgta/plan-action/getActionInfo')
    recheck = this.post<VisitId>('/mgta/plan-action/recheck')
    mingchaPage = this.post<
      NumberedPage & { receiveStatus: number },
      NumberedRows<InspectionNotice>
    >('/mgta/plan-action/mingchaPage')
    mingchaDetail = this.get<{ noticeId?: string; status?: string }, Inspection>(
      '/mgta/plan-action/mingchaDetail',
    )
    mingchaReceive = this.post<{ noticeId?: string }, { receiveStatus: number }>(
      '/mgta/plan-action/mingchaReceive',
    )
    getReformOrg = this.getOnly<VisitId, ReformTargets>(
      '/mgta/plan-action/getReformOrg',
      'actionId',
    )
    getReformPost = this.getByValue<Post[]>('/mgta/plan-action/getReformPost?orgCode=')

    page = this.post<NumberedPage & { reformStatusList: string[] }, NumberedRows<ReformRow>>(
      '/mgta/reform/page',
    )
    detail = this.getByValue<Reform>('/mgta/reform/detail?reformId=')
    submit = this.post<ReformAnswer>('/mgta/reform/submit')
    sign = this.post<Id>('/mgta/reform/sign')

    upload = this.post<FormData>('/mgta/file/upload')
    /** Answers what a picture element shows of a stored photo. */
    signature = this.getByValue<string>('/mgta/file/base64Img?key=')
    /** Answers the object key. */
    uploadNew = this.post<{ type?: string; base64: string }, string>('/mgta/file/uploadNew')
    viewVideo = this.getByValue('/mgta/file/viewVideo?')

    signatureFile = this.get('/file/base64Vedio')
    /** The largest attachment, in bytes. */
    limit = this.get<object, number>('/file/limit')

    acceptPage = this.post<StatusPage & NoFilters, NumberedRows<AcceptanceRow>>(
      '/mgta/reform-accept/page',
    )
    acceptDetail = this.getByValue<Reform>('/mgta/reform-accept/detail?reformId=')
    accept = this.post<Verdict>('/mgta/reform-accept/accept')

    feedbackPage = this.post<NumberedPage & { received: number }, NumberedRows<PolicyRow>>(
      '/mgta/policy/feedbackPage',
    )
    getUserPolicy = this.post<{ policyUserId?: string; status?: string }, Policy>(
      '/mgta/policy/getUserPolicy',
    )
    receive = this.post<Id & { feedback: string }>('/mgta/policy/receive')

    handlePage = this.post<StatusPage & NoFilters, NumberedRows<TicketRow>>('/mgta/feedback/page')
    feedbackDetail = this.get<Id, Ticket>('/mgta/feedback/detail')
    code = this.get('/mgta/feedback/code')
    feedbackSave = this.post<NewTicket>('/mgta/feedback/save')
    feedbackSign = this.post<TicketSignature>('/mgta/feedback/sign')

    getCurrentOrgLevelPost = this.get<{ currentOrgType?: string }, Post[]>(
      '/mgtb/userinfo/getCurrentOrgLevelPost',
    )
    getUpperOrgLevelPost = this.get<{ currentOrgType?: string }, Post[]>(
      '/mgtb/userinfo/getUpperOrgLevelPost',
    )
    getPostByOrgCode = this.getByValue<Post[]>('/mgtb/userinfo/getPostByOrgCode?orgCode=')

    alertPage = this.post<StatusPage & NoFilters & { type: string }, NumberedRows<WarningTask>>(
      '/mgta/alertcoop/alert-page',
    )
    alertDetail = this.get<{ taskId?: string; status?: string }, GoodsWarning>(
      '/mgta/alertcoop/alert-detail',
    )
    alertSubmit = this.post<GoodsWarning & Id>('/mgta/alertcoop/alert-submit')

    salesPlanPage = this.post<StatusPage, NumberedRows<WarningTask>>('/mgta/salesPlan/page')
    salesPlanDetail = this.getByValue<PlanWarning>('/mgta/salesPlan/detail?id=')
    salesPlanSubmit = this.post<PlanWarningAnswer>('/mgta/salesPlan/submit')

    tempPage = this.post<
      NumberedPage & { tempName: string; enable: string },
      NumberedRows<Template>
    >('/mgta/random/tempPage')
    tempDetail = this.post<Id, CheckGroup<TemplateItem>[]>('/mgta/random/tempDetail')
    randomSave = this.post<NewVisit>('/mgta/random/save')

    warnPage = this.post<NumberedPage & { feedbackStatus: number }, NumberedRows<StoreWarningRow>>(
      '/mgta/illegal/warnPage',
    )
    warnDetail = this.post<Id, StoreWarning>('/mgta/illegal/warnDetail')
    feedbackWarn = this.post<
      Id & { feedback: string; feedbackUser?: string; feedbackUsername?: string }
    >('/mgta/illegal/feedbackWarn')

    reviewPage = this.postFilled<StatusPage & { stationCode?: string }, NumberedRows<PhotoVisit>>(
      '/mgta/plan-ai/reviewPage',
    )
    reviewDetail = this.post<VisitId, { shelfS?: Shelf[] }>('/mgta/plan-ai/reviewDetail')
    reviewSave = this.post<ShelfPhotos>('/mgta/plan-ai/reviewSave')
    reviewSubmit = this.post<VisitId>('/mgta/plan-ai/reviewSubmit')
    reviewReport = this.post<VisitId, PhotoReport>('/mgta/plan-ai/reviewReport')

    purchasePlan = this.post<StatusPage, NumberedRows<WarningTask>>('/mgta/purchasePlan/page')
    purchasePlanPlanDetail = this.getByValue<PlanWarning>('/mgta/purchasePlan/detail?id=')
    purchasePlanPlanSubmit = this.post<PlanWarningAnswer>('/mgta/purchasePlan/submit')

    resultPage = this.post('/mgta/action-result/page')
    /** The classes of a level, of those below `pid`. */
    clazz = this.getOnly<{ clazzLevel: number; pid?: string }, TicketClass[]>(
      '/mgtb/clazz',
      'clazzLevel',
      'pid',
    )
  },
)
