import { BaseService, serviceDecorator } from '@/config/service'

interface DeviceDepartment {
  deptCode: string
  deptName: string
  deptType: string
  nfcSwitch: string
}

/** The user's place in the device organisation. */
export default serviceDecorator(
  { namespace: 'dept', prefix: 'devicemgtapi', url: 'bc-device/config/dept' },
  class extends BaseService {
    getSysDeptExt = (data: object) =>
      this.request<DeviceDepartment>({ url: '/getSysDeptExt', method: 'POST', data })
    listDeptAndDeptExts = this.post('/listDeptAndDeptExts')
    getParentDept = this.getBare('/getParentDept')
  },
)
