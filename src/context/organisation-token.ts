import { appPermission } from '@/config/utils/permission'
import { systemInfo } from '@/platform/device'
import { service } from '@/service'
import { useStore } from '@/store'

/** Asks for a new token in exchange for the present one. It lets the user act for that organisation. */
export const requestOrganisationToken = (orgCode: string) =>
  service.auth.ChangeOrg({
    grant_type: 'change_org',
    access_token: useStore().user.token,
    changeOrgCode: orgCode,
    deviceName: systemInfo.model,
    deviceCode: appPermission.getDeviceInfo(),
  })
