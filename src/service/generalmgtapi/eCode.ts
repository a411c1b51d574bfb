import type { ApiResponse, RequestOptions } from '@/config/request'
import { BaseService, serviceDecorator } from '@/config/service'

/** An employee's record; it is saved whole. */
export interface Employee {
  orgList?: { orgCode: string; positionList?: { positionName: string }[] }[]
  avatar?: string
}

export interface EmployeeEntry {
  realname: string
  staffENo: string
  avatar?: string
}

/** The people of a station. */
export interface Team {
  stationManagerList?: EmployeeEntry[]
  employeeList?: EmployeeEntry[]
}

/** Employees: their record, personal code, payment account and invitation codes. */
export default serviceDecorator(
  { namespace: 'eCode', prefix: 'generalmgtapi', url: 'bc-employee/employee' },
  class extends BaseService {
    code = this.get('/getMyQRCodeContent')
    brevityCode = this.get('/getDetailByNo')
    getEmpListByOrgCode = this.getByFields<
      { orgCode: string; userId: string | number },
      Team | undefined
    >('/getEmployeeListByOrgCode', 'orgCode', 'userId')
    recommend = this.get('/getInviteQRCode')
    getDetailById = this.get<{ type: 2; employeeId: string }, Employee | undefined>(
      '/getDetailById',
    )
    edit = this.post('/edit')
    getEmpEmpAlipayRelById = this.postWithOptions('/getEmpEmpAlipayRelById')
    bindAlipay = this.postWithOptions('/bindAlipay')
    unBindAlipay = this.postWithOptions('/unBindAlipay')
    updateAlipayId = this.postWithOptions('/updateAlipayId')
    forceFlushInviteQRCode = <T = unknown>(data?: object, options?: RequestOptions) =>
      this.request<ApiResponse<T>>({ url: '/forceFlushInviteQRCode', data }, options)
    getEmpListByPostIdListAndCode = this.postWithOptions('/getEmpListByPostIdListAndCode')
  },
)
