import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { ApiResponse } from '@/request/request'
import type { Figure } from '@/utils/format'

/** A customer whom an employee has brought in. */
export interface InviteRecord {
  memberNo?: string
  phone?: string
  invitedTime?: string
}

/** What the members of one level get, by name. */
export interface LevelRightsRule {
  id: string
  ruleNo: string
  rightsName: string
  levelRuleDetailName: string
  orgName: string
  effectTime: string
  ruleStatus: string
}

interface DiscountCategory {
  categoryCode?: string
  categoryName?: string
  discountFactor?: Figure
  limitType?: Figure
  limitDate?: Figure
  limitNum?: Figure
}

/** What a level of members gets, as far as the back end knows it. */
export interface LevelRightsDetail {
  ruleNo?: string
  orgName?: string
  levelRuleDetailName?: string
  effectTime?: string
  rightsCouponList?: { couponName?: string; rightsGrantType?: Figure; couponGrantNum?: Figure }[]
  rightsPersPoints?: {
    poinsType: Figure
    pointsMultiple?: Figure
    levelUpgradeGrantNum?: Figure
  }[]
  rightsDiscount?: {
    rightsName?: string
    effectPeriod?: Figure
    effectTimeStart?: string
    effectTimeEnd?: string
    effectChannels?: Figure[]
    discountRightsCategories?: DiscountCategory[]
  }
  rightsBonusPoints?: { pointsMultiple?: Figure; levelUpgradeGrantNum?: Figure }[]
  rightsOtherIdList?: { rightsName?: string; rightsType?: Figure; orgName?: string }[]
}

interface InviteQuery {
  staffENo: string
  activityType: number
  appChannel?: number
}

/** Member levels, their rights, and invitations. */
export default serviceDecorator(
  { namespace: 'Member', prefix: 'membermgtapi', url: 'bc-member' },
  class extends BaseService {
    recommend = this.post<CurrentPage<InviteQuery>, Rows<InviteRecord>>(
      '/inviteActivity/pageInviteRecord3Month',
    )
    /** Of every level where the id is empty. */
    list = ({ levelRuleDetailId }: { levelRuleDetailId: string }) =>
      this.request<ApiResponse<LevelRightsRule[] | undefined>>({
        url: '/levelMemberLevelRights/getLevelRightsRulesByLevelId',
        data: { levelRuleDetailId },
      })
    seletorList = this.get<object, { id: string; levelName: string }[] | undefined>(
      '/levelRule/getLevelInEffective',
    )
    getDetailById = this.getByValue<LevelRightsDetail | undefined>(
      '/levelMemberLevelRights/getLeveRightsDetailById?id=',
    )
    countInfo = this.post('/inviteActivity/pageInviteRecord3Month')
  },
)
