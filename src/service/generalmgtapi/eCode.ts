import { BaseService, serviceDecorator } from '@/request'
import type { ApiResponse, RequestOptions } from '@/request/request'

/** An employee's record; it is saved whole. */
export interface Employee {
  orgList?: { orgCode: string; staffShortNo?: string; positionList?: { positionName: string }[] }[]
  avatar?: string
}

/** The payment account through which an employee recruits customers. */
export interface PayBinding {
  /** Present once an account is bound. */
  openId?: string
  nickName?: string
  /** The employee's own promotion code, once it is claimed. */
  alipayId?: string
}

export interface EmployeeEntry {
  realname: string
  staffENo: string
  avatar?: string
}

interface Invitation {
  /** 1 to register, 2 to open a card. */
  type: number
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
    /** The text of the employee's QR code. */
    code = this.get<{ staffENo: string }, string>('/getMyQRCodeContent')
    brevityCode = this.get<{ staffENo: string }, Employee | undefined>('/getDetailByNo')
    getEmpListByOrgCode = this.getByFields<
      { orgCode: string; userId: string | number },
      Team | undefined
    >('/getEmployeeListByOrgCode', 'orgCode', 'userId')
    /** Where the picture of the employee's invitation code lies. */
    recommend = this.get<Invitation, string>('/getInviteQRCode')
    getDetailById = this.get<{ type: 2; employeeId: string }, Employee | undefined>(
      '/getDetailById',
    )
    edit = this.post<Employee>('/edit')
    getEmpEmpAlipayRelById = this.postWithOptions<{ userId: string }, PayBinding | undefined>(
      '/getEmpEmpAlipayRelById',
    )
    bindAlipay = this.postWithOptions<{ userId: string; authCode: string }>('/bindAlipay')
    unBindAlipay = this.postWithOptions<{ userId: string }>('/unBindAlipay')
    updateAlipayId = this.postWithOptions<{ userId: string; alipayId: string }>('/updateAlipayId')
    forceFlushInviteQRCode = (data: Invitation, options?: RequestOptions) =>
      this.request<ApiResponse>({ url: '/forceFlushInviteQRCode', data }, options)
    getEmpListByPostIdListAndCode = this.postWithOptions('/getEmpListByPostIdListAndCode')
  },
)
