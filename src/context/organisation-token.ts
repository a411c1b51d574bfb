import { appPermission } from '@/platform/app-permission'
import { systemInfo } from '@/platform/device'
import { Failure } from '@/platform/errors'
import { service } from '@/service/at-start'
import { useStore } from '@/store'

/** Asks for a new token in exchange for the present one. It lets the user act for that organisation. */
export async function requestOrganisationToken(changeOrgCode: string) {
  const { access_token: token, org_code: orgCode = changeOrgCode } = await service.auth.ChangeOrg({
    grant_type: 'change_org',
    access_token: useStore().user.token,
    changeOrgCode,
    deviceName: systemInfo.model,
    deviceCode: appPermission.getDeviceInfo(),
  })
  if (!token) throw new Failure('切换失败，请稍后重试')
  return { token, orgCode }
}
