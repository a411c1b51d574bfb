import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'
import type { Figure } from '@/utils/format'

/** Tells that a depot's tank issues fuel at another density than before. */
export interface StockoutDensityNotice {
  id: Figure
  createDate?: string
  storageName: string
  payOilCode: string
  bizTypeName: string
  tankName: string
  oilName: string
  lastStdDensity: Figure
  curStdDensity: Figure
  diffValue: Figure
  createBy?: string
  createTime?: string
}

/** How a depot explains such a notice. */
export interface ExceptionConfirmRecord {
  id?: Figure
  /** "Y" the density was maintained wrongly, "N" the fuel lay in layers. */
  podmErrorFlag?: string
  podmErrorCause?: string
  oilLayeredFlag?: 'Y' | 'N'
  oilLayeredCause?: string
  curStdDensity?: Figure
  /** "-1" taken back, "0" saved, "1" handed in. */
  exceptionConfirmState?: Figure
}

/** A tanker's trip with fuel of another density. */
export interface StockoutAssayRow {
  id: Figure
  deliveryDate: string
  statName: string
  truckId: string
  storageName: string
  subEntity: StockoutCompartment[]
}

interface StockoutCompartment {
  extractionEmployerId: string
  distributionNumber: string
  statusInfo: string
  compartmentId: Figure
  oilName: string
  handValueRece?: Figure
  standardDensity?: Figure
  fixedStdDensity?: Figure
  fixedStdV20?: Figure
  diffV20?: Figure
  /** "Y" or "N". */
  densityErrorFlag?: string
  oilLayeredFlag?: string
  stockOutTime?: string
  planExecuteDate?: string
}

type AssayedLoad = Pick<StockoutCompartment, 'distributionNumber' | 'compartmentId'>

interface StockoutAssay extends AssayedLoad {
  assayFileName: string
  assayFilePath: string
  /** "1" passed, "0" failed. */
  assayResult: string
}

interface AssayQuery {
  stationCode: string
  deliveryDate: string
  oilCode: string
  storageCode: string
  truckId: string
  /** "5" assayed, "6" not yet. */
  state: string
  distributionNumber: string
}

interface NoticeQuery {
  outBoundTime: string
  oilCode: string
  storageCode: string
  /** "1" explained, "0" not yet. */
  state: string
}

/** Density that differs when fuel leaves the depot. */
export default serviceDecorator(
  { namespace: 'densityHandle', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    lotbselossstockoutfixList = this.post<
      CurrentPage<AssayQuery>,
      Rows<StockoutAssayRow> | undefined
    >('/lotbselossstockoutfix/list')
    lotbselossstockoutfixListNew = this.post<
      CurrentPage<NoticeQuery>,
      Rows<StockoutDensityNotice> | undefined
    >('/lotbselossstockoutfix/listNew')
    saveExceptionConfirmNew = this.post<ExceptionConfirmRecord>(
      '/lotbselossstockoutfix/saveExceptionConfirmNew',
    )
    getExceptionConfirmNew = this.post<{ id: string }, ExceptionConfirmRecord[] | undefined>(
      '/lotbselossstockoutfix/getExceptionConfirmNew',
    )
    stockoutAssay = this.post<StockoutAssay[]>('/lotbselossstockoutfix/assay')
    stockoutAssayCancel = this.post<AssayedLoad[]>('/lotbselossstockoutfix/assayedCancel')
  },
)
