/*
 * Keeps two lists of reminders in memory, one for maintenance and one for tests, both made from
 * the devices of the clerk's station. Listing filters them, recording a result removes the
 * reminder and can demand a repair, and the standard is looked up through a reminder that is still
 * open. Each of these is built once per kind, so both kinds follow the same rules.
 */
import type { Reminder, WorkStandard } from '../src/service/deviceapi/prevent'
import { daysAgo, ok, paged, under, type Call, type Handlers } from './answers'
import type { Chain } from './data/chain'
import { assets, equipmentOf } from './data/device'

const standard = (assetsName?: string, assetsCode?: string): WorkStandard => ({
  deptName: '成都分公司',
  assetsName,
  assetsCode,
  checkPeriod: '2',
  checkFreq: '每季度一次',
  beforeRemindDay: 7,
})

/** The devices of a station whose maintenance or test falls due, and the standards behind that. */
export function prevent({ people, organisation, repairs }: Chain): Handlers {
  const station = organisation(people.clerk.orgCode)!

  // Places are positions in the station's equipment and must exist there, and the type name of
  // each device must occur among the assets. Only the one id field named by key is set.
  const remind = (
    firstId: number,
    key: 'sid' | 'cid',
    prefix: string,
    places: number[],
  ): Reminder[] =>
    places.map((place, index) => {
      const device = equipmentOf(station)[place]!
      const { devAssetsCode } = assets.find(
        ({ devAssetsName }) => devAssetsName === device.equipmentTypeName,
      )!
      const id = firstId + index
      // The check code swaps the first two characters of the asset code for the prefix, so devices
      // of one type share a code. Negative days lie ahead: the first reminder is due today, each
      // further one two days later.
      return {
        ...device,
        id,
        remindId: id,
        [key]: id,
        ledgerId: place + 1,
        devAssetsCode,
        assetsCode: devAssetsCode,
        assetsName: device.equipmentTypeName,
        deptCode: station.code,
        checkCode: `${prefix}${devAssetsCode.slice(2)}`,
        remindDate: daysAgo(-2 * index).slice(0, 10),
      }
    })

  // Recording replaces these lists, so they have to be read through due[kind] at each request and
  // not kept in a variable.
  const due = {
    service: remind(5201, 'sid', 'BY', [0, 1, 2, 7, 8, 9, 10]),
    check: remind(5301, 'cid', 'JC', [4, 5, 11, 12]),
  }

  const list =
    (kind: keyof typeof due) =>
    ({ body }: Call) => {
      // A filter left out becomes '', which every code starts with, so it lets all rows pass.
      const { deptCode = '', devAssetsCode = '' } = body.data
      const isWanted = (row: Reminder) =>
        row.deptCode!.startsWith(deptCode) && row.devAssetsCode!.startsWith(devAssetsCode)
      return ok(paged(due[kind].filter(isWanted), body))
    }

  const record =
    (kind: keyof typeof due) =>
    ({ body, user }: Call) => {
      // The comparison is strict and remindId is a number here, so the body must send a number as
      // well.
      due[kind] = due[kind].filter(({ remindId }) => remindId !== body.remindId)
      if (body.turnRepair === '1') {
        const orderSource = kind === 'service' ? '保养结果' : '检测结果'
        const found = {
          orderSource,
          projectName: `${body.deviceName}维修`,
          problemInfo: body.remark,
        }
        repairs.demand(found, [body.deviceCode], station, user)
      }
      return ok()
    }

  // The first match is enough, as rows with the same check code have the same type. Once the last
  // of them is recorded the answer is an empty list. The kind's own values come last and override
  // the shared defaults.
  const standardOf = (kind: keyof typeof due, own: WorkStandard) => (call: Call) => {
    const { checkCode } = call.body
    const found = due[kind].find((row) => row.checkCode === checkCode)
    return ok(found ? [{ ...standard(found.assetsName, found.assetsCode), checkCode, ...own }] : [])
  }

  return under('/devicemgtapi/bc-device/operate', {
    'POST /maintain/devServiceRemind/listDevServiceReminds': list('service'),
    'POST /maintain/devServiceRecord/saveDevServiceRecord': record('service'),
    'POST /maintain/serviceStandard/getDevServiceStandard': standardOf('service', {
      checkName: '整机清洁、紧固与润滑',
      checkType: '2',
      serviceType: '1',
      serviceClass: '2',
      serviceContent: '清洁外壳与滤网，紧固接线端子，检查密封与油枪',
      serviceEnding: '运行平稳，无渗漏，显示正常',
      scopeApplyCode: '2',
    }),
    'POST /check/devViewCheckRemind/listCheckReminds': list('check'),
    'POST /check/devCheckRecord/saveDevCheckRecord': record('check'),
    'POST /check/devCheckStandard/getDevCheckStandard': standardOf('check', {
      checkName: '季度定期检测',
      checkType: '2',
      checkModeCode: '2',
      checkTarget: '接地电阻不大于4Ω',
      standardFollow: '站级设备检测规程',
      checkMethod: '断开连接后用接地电阻仪测量',
      scopeApplyName: '油站',
    }),
  })
}
