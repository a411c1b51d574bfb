import { BaseService, serviceDecorator } from '@/config/service'

export default serviceDecorator(
  { namespace: 'dict', prefix: 'msdatamgtapi', url: 'bc-masterdata/dict' },
  class extends BaseService {
    info = this.get<{ dictCode: string }, { name: string; code: string }[] | undefined>(
      '/getDictItemListByCode',
    )
  },
)
