import { defineStore } from 'pinia'
import { computed } from 'vue'
import { session } from '@/app/session'
import { service } from '@/service/at-start'
import { isSame } from '@/utils/records'
import { storedRef } from './stored-ref'

/** The position code of a tanker driver; everybody else has that of their organisation's type. */
export const DRIVER = 1000

const driverPositions = ['驾驶员', '损耗业务岗-驾驶员']

async function isDriver(): Promise<boolean> {
  const { staffENo, orgCode } = session.user
  const { data } = await service.eCode.getDetailById({ type: 2, employeeId: staffENo })
  const positions = data?.orgList?.find((org) => isSame(org.orgCode, orgCode))?.positionList ?? []
  return positions.some(({ positionName }) => driverPositions.includes(positionName))
}

export const usePositionStore = defineStore('position', () => {
  /** Stored, as a driver's isn't told by the organisation. */
  const known = storedRef<string | number | undefined>('position', undefined)

  async function getPosition(): Promise<string | number> {
    const { orgType } = session.user
    if (orgType === '30' && (await isDriver())) return (known.value = DRIVER)
    if (!orgType || orgType === '0') return ''
    return (known.value = orgType)
  }

  return {
    code: computed(() => known.value ?? session.user.orgType),
    isKnown: computed(() => known.value !== undefined),
    set: (value: string | number) => void (known.value = value),
    getPosition,
    get: getPosition,
  }
})
