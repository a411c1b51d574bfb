import { BaseService, serviceDecorator } from '@/config/service'

/** Density that differs when fuel leaves the depot. */
export default serviceDecorator(
  { namespace: 'densityHandle', prefix: 'shrinkmgtapi', url: 'bc-shrinkage/selossApp' },
  class extends BaseService {
    lotbselossstockoutfixList = this.post('/lotbselossstockoutfix/list')
    lotbselossstockoutfixListNew = this.post('/lotbselossstockoutfix/listNew')
    saveExceptionConfirmNew = this.post('/lotbselossstockoutfix/saveExceptionConfirmNew')
    getExceptionConfirmNew = this.post('/lotbselossstockoutfix/getExceptionConfirmNew')
    stockoutAssay = this.post('/lotbselossstockoutfix/assay')
    stockoutAssayCancel = this.post('/lotbselossstockoutfix/assayedCancel')
  },
)
