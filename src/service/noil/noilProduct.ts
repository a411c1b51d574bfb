import { serviceDecorator, VerdictService, type Rows } from '@/request'

/** New goods that somebody wants the stores to sell. */
export interface Proposal extends ProposedGoods {
  id: number | string
  dataStatus: number
  createTime: string
}

export interface ProposedGoods {
  barcode: string
  pluName: string
  pluSpec: string
  pluUnit: string
  brandId: string
  brandCode: string
  brandName: string
  sugPrice: string
  preDailySales?: string
  pluSaleDesc: string
  /** Folder and name of each picture, joined by "/". */
  coPluPlanAttachList?: { attachUrl: string }[]
}

export interface NewProposal extends ProposedGoods {
  devLevel: string
  /** "4": supervisors propose; "3": stores do. */
  planSrc: string | number
  dataStatus: number
  devOrg: string
  devOrgId: string
  devOrgCode: string
}

export interface Brand {
  brandId: string
  brandCode: string
  brandName: string
}

export interface ProposalQuery {
  pageNo: number
  pageSize: number
  orderBy: string
  condition: { field: string; operation: string; value: string }[]
}

interface FileName {
  fileName?: string
  fileSavePath?: string
}

/** Proposals of new products. */
export default serviceDecorator(
  { namespace: 'NoilProduct', prefix: 'dryopapi', url: 'bc-dproddp' },
  class extends VerdictService {
    appSearch = this.post<ProposalQuery, Rows<Proposal> | undefined>('/coPluPlan/appSearch')
    submit = this.post<Pick<Proposal, 'id'>>('/coPluPlan/appSubmit')
    delete = this.post<Pick<Proposal, 'id'>>('/coPluPlan/appDelete')
    save = this.post<NewProposal>('/coPluPlan/appSave')
    brandList = this.post<ProposalQuery, Rows<Brand> | undefined>('/coPluPlan/brand/search')
    /** The content travels as a data URL. */
    uploadFiel = this.post<FileName & { content: string }>('/obsFileManager/upload')
    download = this.post<FileName, { content?: string } | string>('/obsFileManager/download')
  },
)
