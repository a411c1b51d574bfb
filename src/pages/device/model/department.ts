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

/** A device's code as it looks, and the one on its label. The department's may be a number. */
export const exampleDevice = () => `${String(department.code ?? '').replaceAll('-', '')}001`
export const exampleLabel = () => `QL${String(department.code ?? '').slice(-3)}001`

/** If it can't be had, the one that the phone knows is good enough: much is done without a network. */
export async function loadDepartment(): Promise<void> {
  const { orgCode } = useStore().user.info
  const found = await service.dept.getSysDeptExt({ orgCode }).catch((error: unknown) => {
    if (!department.code) throw error
  })
  // Gateways answer with pages of their own.
  if (!found?.deptCode) return
  storage.set('deviceDeptCode', found.deptCode)
  storage.set('deviceDeptName', found.deptName)
  storage.set('deviceDeptType', found.deptType)
  storage.set('deviceNFCSwitch', found.nfcSwitch)
}
