import { service } from '@/service'
import type { LoginDevice as StoredDevice } from '@/service/sysmgtapi/userLogin'

export interface LoginDevice extends StoredDevice {
  /** The device in hand. */
  current?: boolean
}

/** The device in hand comes first. */
export async function loadLoginDevices(): Promise<LoginDevice[]> {
  const { data } = await service.userLogin.getUserLoginDeviceList()
  const own = data?.ownerLoginDevice
  return [...(own ? [{ ...own, current: true }] : []), ...(data?.userLoginDeviceRDtoList ?? [])]
}
