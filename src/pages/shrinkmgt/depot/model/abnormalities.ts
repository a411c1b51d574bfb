import { checkPerm } from '@/context'
import { useStore } from '@/store'

/** What can be wrong with a delivery: its seals, how its fuel looks, its density. */
export type AbnormalityKind = 'seal' | 'appearance' | 'density'

export const abnormalityKinds: { value: AbnormalityKind; label: string }[] = [
  { value: 'seal', label: '铅封异常' },
  { value: 'appearance', label: '外观质量异常' },
  { value: 'density', label: '密度异常' },
]

/** Who had the fuel's looks examined. */
export const processTypes = [
  { value: '1', label: '加油站质量异常送检' },
  { value: '2', label: '车辆稽查质量异常送检' },
]

/** How far an abnormal order has come; seals wait for their handling as 1, fuel as 2. */
export const orderStatus = { saved: 1, submitted: 2, instructed: 4, assayed: 5 } as const

/** Numbers of those who handle an abnormality. Who has several roles acts in the first of them. */
export const units = { station: 0, office: 1, sendOil: 2, province: 3 } as const

export const permissions = {
  office: 'shrinkmgt:app:sealError:storageBussinessOffice',
  sendOil: 'shrinkmgt:app:sealError:storageSendOil',
  province: 'shrinkmgt:app:sealError:lossManager',
}

/** In which roles the user handles abnormalities; no unit where there is none. */
export function resolveAbnormalityRole() {
  const roles = [
    { code: 'role_station', unit: units.station, held: useStore().user.info.orgType === '80' },
    {
      code: 'role_terminal_send_oil',
      unit: units.sendOil,
      held: checkPerm(permissions.sendOil),
    },
    { code: 'app_oilstock', unit: units.office, held: checkPerm(permissions.office) },
    { code: 'province_zac', unit: units.province, held: checkPerm(permissions.province) },
  ].filter(({ held }) => held)

  return {
    codes: roles.map(({ code }) => code),
    unit: roles.map(({ unit }) => unit).sort()[0],
  }
}
