import { BaseService, serviceDecorator } from '@/request'

export default serviceDecorator(
  { namespace: 'dict', prefix: 'msdatamgtapi', url: 'bc-masterdata/dict' },
  class extends BaseService {
    info = this.get<{ dictCode: string }, { name: string; code: string }[] | undefined>(
      '/getDictItemListByCode',
    )
  },
)
