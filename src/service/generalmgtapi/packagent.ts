import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

/** Cash that a station hands to the bank, sealed in one packet. */
export interface CashPackage {
  id: number | string
  packageNo: string
  packageAmount: number | string
  /** "1" for cash of its own business day, "2" for cash that makes up an earlier one. */
  packageType: string
  packageTypeName: string
  packageStatus: number
  depositsTypeName: string
  businessDay: string
}

export interface PackageDetail extends CashPackage {
  additionBusinessDay?: string
  remark?: string
  packageStatusName: string
  createByName: string
  createTime: string
  approvedByName?: string
  approvedTime?: string
  approvalComments?: string
}

export interface PackageApplication {
  businessDay: string
  packageChannel: string
  depositsType: string
  packageType: string
  packageAmount: string
  stationCode: string
  packageNo?: string
  additionBusinessDay?: string
  remark?: string
}

/** What a station manager says to an application; 3 approves, 4 rejects. */
export interface CashApproval {
  id: string
  operation: 3 | 4
  approvalComments: string
}

/** Cash packets of a station. */
export default serviceDecorator(
  { namespace: 'Packagent', prefix: 'generalmgtapi', url: 'bc-stationop/packagent' },
  class extends BaseService {
    apply = this.post<PackageApplication>('/apply')
    deleteById = this.post('/deleteById')
    page = this.post<CurrentPage, Rows<CashPackage>>('/page')
    getStatisticsByBusinessDayAndStationCode = this.get<
      { businessDay: string; packageChannel: number; stationCode: string },
      { prePackageAmount?: number } | undefined
    >('/getStatisticsByBusinessDayAndStationCode')
    approval = this.post<CashApproval>('/approval')
    getDetailById = this.get<{ id: string }, PackageDetail>('/getDetailById')
    pageUnDeposits = this.post<
      {
        current: number
        data: Pick<PackageApplication, 'depositsType' | 'packageType' | 'stationCode'> & {
          packageStatus: number
        }
      },
      (Rows<CashPackage> & { pageSize: number }) | undefined
    >('/pageUnDeposits')
  },
)
