import { BaseService, serviceDecorator } from '@/config/service'

/** One display task and its completion. */
export default serviceDecorator(
  { namespace: 'displayTask', prefix: 'dryopapi/trelm-boot', url: 'display/displayTaskTitle' },
  class extends BaseService {
    getDisplayTaskDetail = this.get('/getDisplayTaskDetail')
    postSubmit = this.post('/completeAppDisplayTask')
  },
)
