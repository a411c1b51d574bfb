import { expect, ok, test } from './harness'
import { topPage } from './top-page'

const menu = 'pages/device/prevent/index'
const list = 'pages/device/prevent/list'
const api = 'POST /devicemgtapi/bc-device/operate'

test('a maintenance names its supplier only when one did it', async ({ app, front, page }) => {
  const { button, text, row, fill, choose } = topPage(page)
  const reminder = front.getByText('保养对象：1号加油机')
  await app.open(menu)
  await button('保养结果维护').click()
  await reminder.click()
  await choose('设备使用状态', '在用')
  await choose('设备技术状态', '完好')
  await choose('是否转维修', '否')
  await fill('保养记录', '清洁紧固')
  await choose('是否自主保养', '否')
  await button('保存').click()
  await expect(row('保养厂商').locator('.cl-form-item__error')).toBeVisible()
  await row('保养厂商').getByRole('button').click()
  await button('确认').click()
  await expect(row('保养厂商').getByText('锦江油气设备维修有限公司')).toBeVisible()
  await choose('是否自主保养', '是')
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()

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

test('a work that has its time already can be recorded', async ({ app, front, page }) => {
  const { button, text, choose, fill } = topPage(page)
  const localeTime = '2027-01-01 08:00:00'
  const rows = [{ equipmentCode: 'S1', equipmentName: '空压机', localeTime }]
  const due = `${api}/maintain/devServiceRemind/listDevServiceReminds`
  await app.open(menu, { answers: { [due]: ok({ rows }) } })
  await button('保养结果维护').click()
  await front.getByText('保养对象：空压机').click()
  await choose('设备使用状态', '在用')
  await choose('设备技术状态', '完好')
  await choose('是否转维修', '否')
  await fill('保养记录', '清洁紧固')
  await button('保存').click()
  await expect(text('保存成功')).toBeVisible()
  expect(app.sent(`${api}/maintain/devServiceRecord/saveDevServiceRecord`)).toMatchObject([
    { localeTime, maintenanceDate: expect.any(String) },
  ])
})

test('the standard is that of the function, whatever the menu calls it', async ({ app, front }) => {
  await app.open(list, { query: { pageName: '设备养护', funcKey: 'service' } })
  await front.getByText('保养对象：1号加油机').click()
  await app.press('查看标准')
  await expect(front.getByText('整机清洁、紧固与润滑')).toBeVisible()
})

test('a test is proved by pictures, which belong to the device', async ({ app, front, page }) => {
  const { button, text, fill, choose, addPicture } = topPage(page)
  await app.open(menu)
  await button('检测结果维护').click()
  await front.getByText('检测对象：92号汽油罐').click()
  await button('保存').click()
  await expect(text('请上传附件')).toBeVisible()

  await addPicture()
  await button('保存').click()
  await expect(text('请选择设备使用状态')).toHaveCount(1)
  expect(app.sent('POST /devicemgtapi/bc-device/file/fileUploadRecord/save')).toEqual([])
  await choose('是否自主检测', '是')
  await choose('设备使用状态', '在用')
  await choose('设备技术状态', '完好')
  await choose('是否转维修', '否')
  await fill('检测记录', '接地电阻2.1Ω')
  await button('保存').click()
  await app.shows(list)

  expect(app.sent('POST /devicemgtapi/bc-device/file/fileUploadRecord/save')).toMatchObject([
    { businessCode: 'S5101001005', datas: [{ objectKey: expect.stringContaining('avatar') }] },
  ])
  expect(app.sent(`${api}/check/devCheckRecord/saveDevCheckRecord`)).toMatchObject([
    { selfCheck: '1', remark: '接地电阻2.1Ω', cid: 5301 },
  ])
})
