import type { ApiResponse } from '@/config/request'
import { BaseService, serviceDecorator } from '@/config/service'

/** Member levels, their rights, and invitations. */
export default serviceDecorator(
  { namespace: 'Member', prefix: 'membermgtapi', url: 'bc-member' },
  class extends BaseService {
    recommend = this.post('/inviteActivity/pageInviteRecord3Month')
    list = <T = unknown>({ levelRuleDetailId }: { levelRuleDetailId: string }) =>
      this.request<ApiResponse<T>>({
        url: '/levelMemberLevelRights/getLevelRightsRulesByLevelId',
        data: { levelRuleDetailId },
      })
    seletorList = this.get('/levelRule/getLevelInEffective')
    getDetailById = this.getByValue('/levelMemberLevelRights/getLeveRightsDetailById?id=')
    countInfo = this.post('/inviteActivity/pageInviteRecord3Month')
  },
)
