import { beforeEach, expect, test, vi } from 'vitest'
import { appConfig } from '@/config/app-config'
import { httpRequest } from '@/request/request'
import { service } from '.'

vi.mock('@/request/request', () => ({ httpRequest: vi.fn(async () => ({ code: '0' })) }))
vi.mock('@/config/settings', () => ({
  settings: { host: 'https://back.end', clientCredential: 'c2VjcmV0' },
}))

beforeEach(() => vi.mocked(httpRequest).mockClear())

const form = { 'Content-Type': 'application/x-www-form-urlencoded' }
const toast = { toast: true }

test.each([
  {
    kind: 'query',
    call: () => service.dict.info({ dictCode: 'BASE_CENTER' }),
    url: '/msdatamgtapi/bc-masterdata/dict/getDictItemListByCode',
    sent: { data: { dictCode: 'BASE_CENTER' } },
  },
  {
    kind: 'body, behind a doubled slash',
    call: () => service.integrity.listWeeklyExecutionInvoice({ current: 1, size: 10 }),
    url: '/devicemgtapi/bc-device//operate/devWeeklyCheck/listSituations',
    sent: { method: 'POST', data: { current: 1, size: 10 } },
  },
  {
    kind: 'list as body',
    call: () => service.getPlusByPluCode.getPlusByPluCode(['6901']),
    url: '/cstoreopapi/bc-dprodmgt/bcDprodmgt/getPlusByPluCodes',
    sent: { method: 'POST', data: ['6901'] },
  },
  {
    kind: 'body only when there is something in it',
    call: () => service.integrity.getShiftData({}),
    url: '/devicemgtapi/bc-device/app/operate/devShiftCheck/getCheckListCols',
    sent: { method: 'POST', data: undefined },
  },
  {
    kind: 'form',
    call: () => service.UploadFuelrunApi.getQrCodeParam({ voucherNo: '7' }),
    url: '/fuelrunapi/bc-finventory/fileUpload/getQrCodeParam',
    sent: { method: 'POST', data: { voucherNo: '7' }, header: form },
  },
  {
    kind: 'form with the client credential',
    call: () => service.auth.ChangeOrg({ grant_type: 'change_org' }),
    url: '/sysmgtapi/bc-auth/oauth/token',
    sent: {
      method: 'POST',
      data: { grant_type: 'change_org' },
      header: { ...form, Authorization: 'Basic c2VjcmV0' },
    },
  },
  {
    kind: 'value in the path',
    call: () => service.dryopapi.signature('a/b.png'),
    url: '/dryopapi/supopsrv/mgta/file/base64Img?key=a/b.png',
    sent: {},
  },
  {
    kind: 'fields in the path',
    call: () => service.eCode.getEmpListByOrgCode({ orgCode: 'S1', userId: 7 }),
    url: '/generalmgtapi/bc-employee/employee/getEmployeeListByOrgCode?orgCode=S1&userId=7',
    sent: {},
  },
  {
    kind: 'fields in the path and in the body',
    call: () => service.stkDamage.getDftWarehouse({ orgId: 7 }),
    url: '/cstorerunapi/bc-dinventory/stoWarehouseBiz/getDftWarehouse?orgId=7',
    sent: { method: 'POST', data: { orgId: 7 } },
  },
  {
    kind: 'a field in the path only where it is filled',
    call: () => service.nameListView.init({ typeCode: '', isNewNamelist: 0 }),
    url: '/riskmgtapi/bc-riskmgt/rs/namelist/type/init?isNewNamelist=0',
    sent: {},
  },
  {
    kind: 'request options passed on',
    call: () => service.eCode.bindAlipay({ userId: '1', authCode: 'a' }, toast),
    url: '/generalmgtapi/bc-employee/employee/bindAlipay',
    sent: { method: 'POST', data: { userId: '1', authCode: 'a' } },
    options: toast,
  },
])('sends $kind', ({ call, url, sent, options }) => {
  void call()
  expect(httpRequest).toHaveBeenCalledExactlyOnceWith(
    { url: appConfig.host + url, ...sent },
    options,
  )
})

test('a method can be called by a name held in a variable, and only by one that exists', () => {
  const name: 'comitWait' | 'sendOrder' = 'sendOrder'
  void service.repair[name]([{ id: 1 }])
  expect(httpRequest).toHaveBeenCalledOnce()

  // @ts-expect-error The module has no such endpoint.
  expect(service.repair.sendOrdr).toBeUndefined()
})
