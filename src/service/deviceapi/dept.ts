import { BaseService, serviceDecorator } from '@/request'

/** A department of the device organisation with those below it. */
export interface Department {
  deptCode: string
  deptName: string
  deptType: string | number
  children?: Department[]
}

/** The user's own one. It comes without an envelope. */
interface OwnDepartment extends Partial<Department> {
  /** 1 where inspection areas are opened by their NFC tags. */
  nfcSwitch?: string | number
}

/** The user's place in the device organisation. */
export default serviceDecorator(
  { namespace: 'dept', prefix: 'devicemgtapi', url: 'bc-device/config/dept' },
  class extends BaseService {
    getSysDeptExt = (data: { orgCode?: string }) =>
      this.request<OwnDepartment>({ url: '/getSysDeptExt', method: 'POST', data })
    listDeptAndDeptExts = this.post<{ deptCode?: string; deptName?: string }, Department[]>(
      '/listDeptAndDeptExts',
    )
    getParentDept = this.getBare<Pick<Department, 'deptName'>>('/getParentDept')
  },
)
