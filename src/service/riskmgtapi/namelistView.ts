import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { ApiResponse } from '@/request/request'

/** A value on one of the risk name lists. */
export interface NameListEntry {
  id: number | string
  /** The library, by name and by code. */
  typeName?: string
  namelistType?: string
  namelistDim?: string
  namelistValue?: string
  namelistStatus?: number | string
  /** 1 while a change of the entry is under review. */
  auditStatus?: number | string
  expireTime?: string
  namelistRemark?: string
  namelistSource?: string
  /** Codes of the rules that a white list lets the value pass, joined by ",". */
  immuneRule?: number | string
  createByName?: string
  createTime?: string
  updateByName?: string
  updateTime?: string
  orgName?: string
  updateOrgName?: string
}

/** A group of libraries, or a library. */
export interface NameListTypeNode {
  groupName?: string
  children?: NameListTypeNode[]
  typeCode?: string
  typeName?: string
  /** "2" a white list. */
  typeWay?: string
}

export interface NameListDim {
  dimField: string
  dimName: string
}

/** What a library is for, or only the dimensions that its names have. */
export interface NameListTypeInit {
  currentDims?: NameListDim[]
  currentSubDims?: NameListDim[]
  type?: {
    ruleType: number | string
    typeName?: string
    typeCode?: string
    typeCount?: number
    typeDims?: { value: string }[]
    namelistGroups?: string[]
  }
  dimsList?: NameListDim[]
  groupsList?: { groupCode: string; groupName: string }[]
}

export interface WhiteRule {
  code: string
  value?: string
}

/** The library of name lists. */
export default serviceDecorator(
  { namespace: 'nameListView', prefix: 'riskmgtapi', url: 'bc-riskmgt/rs/namelist' },
  class extends BaseService {
    init = ({ typeCode, isNewNamelist }: { typeCode?: string; isNewNamelist: 0 | 1 }) => {
      const type = typeCode ? `typeCode=${typeCode}&` : ''
      return this.request<ApiResponse<NameListTypeInit>>({
        url: `/type/init?${type}isNewNamelist=${isNewNamelist}`,
      })
    }
    getNamelistTypeTreeApi = this.get<object, NameListTypeNode[] | undefined>('/type/auth/tree')
    currentNamelist = this.post<
      CurrentPage<{ namelistValue: string; namelistType: string }>,
      Rows<NameListEntry>
    >('/currentNamelist')
    getGroupEnums = this.get('/type/auth/typeList')
    getGroupInfoList = this.get('/group/listAll')
    updateGroupInfo = this.post('/group/batchUpdate')
    getWhiteRules = (namelistType: string) =>
      this.request<ApiResponse<WhiteRule[] | undefined>>({
        url: '/type/listWhiteRulesByType',
        data: { namelistType },
      })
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
    changeNamelistStatusApi = this.post<{ ids: (number | string)[]; namelistStatus: 0 | 1 }>(
      '/changeNamelistStatus',
    )
  },
)
