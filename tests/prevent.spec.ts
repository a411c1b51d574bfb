/*
 * Plays planned device work through in the browser: a reminder is opened from a menu or list, a
 * form is filled in, and the bodies recorded by `app.sent` are held against what was typed. The
 * first three tests deal with maintenance, the last with testing, where a picture has to be saved
 * along with the record. A save that the form refuses must send nothing, so the expected arrays
 * also count the requests.
 */
import { expect, ok, road, test } from './harness'

const menu = 'pages/device/prevent/index'
const list = 'pages/device/prevent/list'
const api = 'POST /devicemgtapi/bc-device/operate'

test('a maintenance names its supplier only when one did it', road, async ({ app, front }) => {
  const reminder = front.getByText('保养对象：1号加油机')
  await app.open(menu)
  await app.press('保养结果维护')
  await reminder.click()
  await app.choose('设备使用状态', '在用')
  await app.choose('设备技术状态', '完好')
  await app.choose('是否转维修', '否')
  await app.fill('保养记录', '清洁紧固')
  await app.choose('是否自主保养', '否')
  await app.press('保存')
  // With 否 chosen for self-maintenance the supplier becomes mandatory, so this first save stops at
  // the field's error.
  await expect(app.row('保养厂商').locator('.cl-form-item__error')).toBeVisible()
  await app.row('保养厂商').getByRole('button').click()
  await app.press('确认')
  await expect(app.row('保养厂商').getByText('锦江油气设备维修有限公司')).toBeVisible()
  // Going back to 是 after a supplier was picked must drop it again: the body below has
  // `maintenanceFactory: ''`.
  await app.choose('是否自主保养', '是')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()

  expect(app.sent(`${api}/maintain/devServiceRecord/saveDevServiceRecord`)).toMatchObject([
    {
      deviceCode: 'S5101001001',
      selfEncoding: '1#',
      selfMaintenance: '1',
      maintenanceFactory: '',
      localeTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
    },
  ])
  await app.shows(list)
  await expect(reminder).toBeHidden()
})

test('a work that has its time already can be recorded', async ({ app, front }) => {
  const localeTime = '2027-01-01 08:00:00'
  // The reminder brings its own `localeTime`, and the record has to hand back that very value
  // instead of a newly made one.
  const rows = [{ equipmentCode: 'S1', equipmentName: '空压机', localeTime }]
  const due = `${api}/maintain/devServiceRemind/listDevServiceReminds`
  await app.open(menu, { answers: { [due]: ok({ rows }) } })
  await app.press('保养结果维护')
  await front.getByText('保养对象：空压机').click()
  await app.choose('设备使用状态', '在用')
  await app.choose('设备技术状态', '完好')
  await app.choose('是否转维修', '否')
  await app.fill('保养记录', '清洁紧固')
  await app.press('保存')
  await expect(front.getByText('保存成功', { exact: true })).toBeVisible()
  expect(app.sent(`${api}/maintain/devServiceRecord/saveDevServiceRecord`)).toMatchObject([
    { localeTime, maintenanceDate: expect.any(String) },
  ])
})

test('the standard is that of the function, whatever the menu calls it', async ({ app, front }) => {
  // `funcKey` decides which standard is shown; `pageName` is a title that may read differently.
  await app.open(list, { query: { pageName: '设备养护', funcKey: 'service' } })
  await front.getByText('保养对象：1号加油机').click()
  await app.press('查看标准')
  await expect(front.getByText('整机清洁、紧固与润滑')).toBeVisible()
})

test('a test is proved by pictures, which belong to the device', road, async ({ app, front }) => {
  await app.open(menu)
  await app.press('检测结果维护')
  await front.getByText('检测对象：92号汽油罐').click()
  await app.press('保存')
  await expect(front.getByText('请上传附件')).toBeVisible()

  await app.chooseFile()
  await app.press('保存')
  await expect(front.getByText('请选择设备使用状态').first()).toBeVisible()
  // The picture is chosen but the form is still incomplete. Saving it now would leave a picture on
  // the device without a record of the test.
  expect(app.sent('POST /devicemgtapi/bc-device/file/fileUploadRecord/save')).toEqual([])
  await app.choose('是否自主检测', '是')
  await app.choose('设备使用状态', '在用')
  await app.choose('设备技术状态', '完好')
  await app.choose('是否转维修', '否')
  await app.fill('检测记录', '接地电阻2.1Ω')
  await app.press('保存')
  await app.shows(list)

  expect(app.sent('POST /devicemgtapi/bc-device/file/fileUploadRecord/save')).toMatchObject([
    { businessCode: 'S5101001005', datas: [{ objectKey: expect.stringContaining('banner') }] },
  ])
  expect(app.sent(`${api}/check/devCheckRecord/saveDevCheckRecord`)).toMatchObject([
    { selfCheck: '1', remark: '接地电阻2.1Ω', cid: 5301 },
  ])
})
