import { BaseService, serviceDecorator, type StoreOutcome } from '@/config/service'

/** Proposals of new products. */
export default serviceDecorator(
  { namespace: 'NoilProduct', prefix: 'dryopapi', url: 'bc-dproddp' },
  class extends BaseService<StoreOutcome> {
    appSearch = this.post('/coPluPlan/appSearch')
    submit = this.post('/coPluPlan/appSubmit')
    delete = this.post('/coPluPlan/appDelete')
    save = this.post('/coPluPlan/appSave')
    brandList = this.post('/coPluPlan/brand/search')
    uploadFiel = this.post('/obsFileManager/upload')
    download = this.post('/obsFileManager/download')
  },
)
