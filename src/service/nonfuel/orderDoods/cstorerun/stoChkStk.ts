import type { ApiResponse } from '@/config/request'
import { BaseService, serviceDecorator, type StoreOutcome } from '@/config/service'

/** Stock-takes: bills, areas, lines and counts. */
export default serviceDecorator(
  { namespace: 'stoChkStk', prefix: 'cstorerunapi', url: 'bc-dinvtcount' },
  class extends BaseService {
    stoChkStkSave = this.post('/stoChkStk/save')
    pageStoChkStkList = this.post('/stoChkStk/pageStoChkStkList')
    genDetail = this.post('/stoChkStk/genDetail')
    preCheck = this.post('/stoChkStk/preCheck')
    start = this.post('/stoChkStk/start')
    summary = this.post('/stoChkStk/summary')
    submit = this.post('/stoChkStk/submit')
    audit = this.post('/stoChkStk/approve')
    cancel = this.post('/stoChkStk/cancel')
    getAreaList = this.post('/stoChkStk/getAreaList')
    getPluListSto = this.post('/stoChkStk/getPluList')
    delete = this.post('/stoChkStk/delete')

    getOutScopePluList = this.post('/stoChkStkRslt/getOutScopePluList')
    add = this.post('/stoChkStkRslt/add')
    pageStoChkStkRsltList = this.post('/stoChkStkRslt/pageStoChkStkRsltList')
    getPluListRslt = this.post('/stoChkStkRslt/getPluList')

    getPluList = this.post('/stoChkPln/getPluList')
    getStoChkPlnPlu = <T = unknown>({
      billNo,
      shardingCode,
    }: {
      billNo: string
      shardingCode: string
    }) =>
      this.request<ApiResponse<T> & StoreOutcome>({
        url: '/stoChkPln/getPluList',
        method: 'POST',
        data: {
          pageSize: -1,
          pageNo: 1,
          condition: [
            { field: 'billNo', value: billNo },
            { field: 'shardingCode', value: shardingCode },
          ],
        },
      })
    getOrgList = this.post('/stoChkPln/getOrgList')
    stoChkPlnSave = this.post('/stoChkPln/save')

    pageRefTable = this.post('/ref/pageRefTable')
    account = this.post('/stock/accountStoChkStk')
  },
)
