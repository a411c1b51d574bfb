import { defineStore } from 'pinia'
import { ref } from 'vue'
import { appConfig } from '@/config/app-config'
import { httpRequest, type ApiResponse } from '@/config/request'
import { session } from '@/config/session'

/** The position code of a tanker driver; everybody else has that of their organisation's type. */
export const DRIVER = 1000

const driverPositions = ['驾驶员', '损耗业务岗-驾驶员']

interface Employee {
  orgList?: { orgCode: string; positionList?: { positionName: string }[] }[]
}

async function isDriver(): Promise<boolean> {
  const { staffENo, orgCode } = session.user
  const { data } = await httpRequest<ApiResponse<Employee | null>>({
    url: `${appConfig.host}/generalmgtapi/bc-employee/employee/getDetailById`,
    data: { type: 2, employeeId: staffENo },
  })
  const positions = data?.orgList?.find((org) => org.orgCode === orgCode)?.positionList ?? []
  return positions.some(({ positionName }) => driverPositions.includes(positionName))
}

export const usePositionStore = defineStore('position', () => {
  const code = ref<string | number>(session.user.orgType)

  async function getPosition(): Promise<string | number> {
    const { orgType } = session.user
    if (orgType === '30' && (await isDriver())) return (code.value = DRIVER)
    if (!orgType || orgType === '0') return ''
    return (code.value = orgType)
  }

  return {
    code,
    set: (value: string | number) => void (code.value = value),
    getPosition,
    get: getPosition,
  }
})
