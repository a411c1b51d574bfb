import type { ApiResponse } from '@/config/request'
import { BaseService, serviceDecorator } from '@/config/service'

/** The library of name lists. */
export default serviceDecorator(
  { namespace: 'nameListView', prefix: 'riskmgtapi', url: 'bc-riskmgt/rs/namelist' },
  class extends BaseService {
    init = <T = unknown>({
      typeCode,
      isNewNamelist,
    }: {
      typeCode?: string
      isNewNamelist: 0 | 1
    }) => {
      const type = typeCode ? `typeCode=${typeCode}&` : ''
      return this.request<ApiResponse<T>>({
        url: `/type/init?${type}isNewNamelist=${isNewNamelist}`,
      })
    }
    getNamelistTypeTreeApi = this.get('/type/auth/tree')
    currentNamelist = this.post('/currentNamelist')
    getGroupEnums = this.get('/type/auth/typeList')
    getGroupInfoList = this.get('/group/listAll')
    updateGroupInfo = this.post('/group/batchUpdate')
    getWhiteRules = <T = unknown>(namelistType: string) =>
      this.request<ApiResponse<T>>({ url: '/type/listWhiteRulesByType', data: { namelistType } })
    addNamelistTypeApi = this.post('/type/add')
    updateNamelistTypeApi = this.post('/type/update')
    listByConditionPage = this.post('/type/listByConditionPage')
    verifyDeleteNamelistTypeApi = this.post('/type/verifyDelete')
    deleteNamelistTypeApi = this.post('/type/delete')
    getListAll = this.post('/dim/listDimByPage')
    deleteNamelistDimsApi = this.post('/dim/del')
    addNamelistDimsApi = this.post('/dim/add')
    editNamelistDimsApi = this.post('/dim/edit')
    verifyNamelistDimRefApi = this.get('/dim/verifyRef')
    changeNamelistStatusApi = this.post('/changeNamelistStatus')
  },
)
