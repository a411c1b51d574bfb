import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

export interface Organisation {
  id: string
  code: string
  name: string
  shortName: string
  /** "20" a region, "30" a city, "80" a station; children have it as `orgType`. */
  type?: string
  orgType?: string
}

/** Part of the name, and what the organisations have to be or to lie below. */
interface Wanted {
  name?: string
  typeList?: string[]
  parentId?: string
  childFlag?: string
}

/** The chain's organisations. */
export default serviceDecorator(
  { namespace: 'orgtree', prefix: 'msdatamgtapi', url: 'bc-masterdata/org' },
  class extends BaseService {
    list = this.post<CurrentPage<Wanted>, Rows<Organisation> | undefined>('/pageOrgByName')
    info = this.get<{ code: string }, Organisation | undefined>('/getOrgInfoByCode')
    getChildListByCode = this.get<{ code: string }, Organisation[] | undefined>(
      '/getChildListByCode',
    )
    getParentByCode = this.get<{ code: string; isRoot: 0 | 1 }, Organisation[] | undefined>(
      '/getParentByCode',
    )
    getNextChildListByType = this.get('/getNextChildListByType')
  },
)
