import { service } from '@/service'

/** Where the user is signed in. */
export interface LoginDevice {
  deviceName?: string
  clientCode: string
  loginTime?: string
  /** The device in hand. */
  current?: boolean
}

interface Devices {
  ownerLoginDevice?: LoginDevice | null
  userLoginDeviceRDtoList?: LoginDevice[] | null
}

/** The device in hand comes first. */
export async function loadLoginDevices(): Promise<LoginDevice[]> {
  const { data } = await service.userLogin.getUserLoginDeviceList<Devices | null>()
  const own = data?.ownerLoginDevice
  return [...(own ? [{ ...own, current: true }] : []), ...(data?.userLoginDeviceRDtoList ?? [])]
}
