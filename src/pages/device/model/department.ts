import { storage } from '@/platform/storage'
import { service } from '@/service'
import { useStore } from '@/store'

/** The user's place in the device organisation, as the last opened device module learned it. */
export const department = {
  get code() {
    return storage.get<string>('deviceDeptCode')
  },
  get name() {
    return storage.get<string>('deviceDeptName')
  },
  get type() {
    return storage.get<string>('deviceDeptType')
  },
  /** Inspection areas are opened by their NFC tags. */
  get hasNfc() {
    return Number(storage.get('deviceNFCSwitch')) === 1
  },
}

/** A device's code as it looks. */
export const exampleDevice = () => `${(department.code ?? '').replaceAll('-', '')}001`

export async function loadDepartment(): Promise<void> {
  const { orgCode } = useStore().user.info
  const { deptCode, deptName, deptType, nfcSwitch } = await service.dept.getSysDeptExt({ orgCode })
  // Gateways answer with pages of their own.
  if (!deptCode) return
  storage.set('deviceDeptCode', deptCode)
  storage.set('deviceDeptName', deptName)
  storage.set('deviceDeptType', deptType)
  storage.set('deviceNFCSwitch', nfcSwitch)
}
