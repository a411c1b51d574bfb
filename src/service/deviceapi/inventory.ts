import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

type Code = string | number

/** A unit to count. */
export interface CheckPlanDepartment {
  departCode: Code
  departName: string
  /** Says that the phone has its assets. */
  isDownloadName?: string
}

/** A counting plan. */
export interface CheckPlanRow {
  checkPlanNumber: Code
  checkPlanName: string
  checkBeginDate: string
  checkEndDate: string
  departments?: CheckPlanDepartment[]
  isDownloadName?: string
}

interface CountedAsset {
  userCode: string
  departCode?: string
  /** 2 with photos, 0 without. */
  uploadType: 0 | 2
  /** The photos' object keys. */
  uploadFile: (string | undefined)[]
  /** The whole asset as JSON text. */
  data: string
}

/** Asset counts that work offline. */
export default serviceDecorator(
  { namespace: 'inventory', prefix: 'devicemgtapi', url: 'bc-device/app/' },
  class extends BaseService {
    getPlanDownload = this.post<CurrentPage<{ departCode?: string }>, Rows<CheckPlanRow>>(
      'checkInventory/phonecheckplandownload',
    )
    /** Answers the object key of the file with the assets. */
    getDownloadUrl = this.post<
      {
        userCode: string
        departCode?: string
        checkPlanNumber: Code
        departCodeList: Code[]
      },
      string
    >('checkInventory/phonecheckplandetail')
    uploadPlan = this.post<CountedAsset>('checkInventory/uploadcheckplan')
  },
)
