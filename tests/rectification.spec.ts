/*
 * Follows complaints about stores between the people who handle them: problems are appealed and
 * the appeals turned down, tickets are raised and signed for. Opening a page with another `user`
 * changes sides while the sample data keeps what was done, so the end of the first test relies on
 * the refusal before it. Requests are made to fail once and are then answered as usual, to see
 * that the page recovers and keeps what was typed.
 */
import { expect, fail, lost, road, test } from './harness'

const folder = 'pages/nonfuel/supervisoryManagement'
const api = '/dryopapi/supopsrv/mgta'

test(
  'a store appeals, the supervisor turns it down, and the store learns why',
  road,
  async ({ app, front }) => {
    const submit = `POST ${api}/reform/submit`
    const problem = '收银台旁促销堆头缺少价格标识'

    await app.open(`${folder}/reform/index`, {
      answers: {
        [submit]: { success: false, message: '请稍后再试' },
        'GET /dryopapi/supopsrv/file/limit': { success: true, data: 1024 },
      },
    })
    await front.getByText(problem, { exact: true }).click()
    await front.getByRole('radio', { name: '是' }).click()
    await app.press('申诉')
    await expect(front.getByText('原因不可为空')).toBeVisible()
    await app.fill('申诉原因', '标识明日到货')
    // The limit of 1024 is in bytes and shown in M: 1024 / 1024 / 1024 = 0.0009765625.
    await expect(front.getByText('单个附件大小不可超过0.0009765625M')).toBeVisible()
    // Whether a file is too large, the back end says.
    await app.press('添加附件')
    await app.chooseFile('视频文件', 'backend/data/files/guide.mp4')
    await expect(front.getByText('guide.mp4')).toBeVisible()
    await app.chooseFile()
    await expect(front.getByLabel('删除图片')).toBeVisible()
    await app.press('申诉')
    await app.press('确定')
    await expect(front.getByText('请稍后再试')).toBeVisible()
    app.answer({ [submit]: { success: true, msg: '提交成功' } })
    await app.press('申诉')
    await app.press('确定')
    await app.shows(`${folder}/reform/index`)
    // Exactly what was refused has to be sent again: note and pictures are neither lost nor
    // doubled.
    const [refused, sent] = app.sent(submit)
    expect(sent).toEqual(refused)
    expect(sent).toMatchObject({
      appealed: '1',
      reformNote: '标识明日到货',
      acceptOptName: '林静怡',
    })
    // There is one entry only, so the video is kept apart from the pictures. `pic` and `picThumb`
    // must hold the same value.
    expect(sent.pictures).toEqual([
      { pic: sent.pictures[0].picThumb, picThumb: expect.any(String), url: expect.any(String) },
    ])

    // The supervisor turns down another problem than the one appealed above; the manager opens
    // this same one at the end.
    await app.open(`${folder}/acceptance/index`, { user: 'supervisor' })
    await front.getByText('临期面包未单独存放').click()
    await app.press('驳回')
    await front.getByPlaceholder('请输入...').fill('请补充登记表')
    const accept = `POST ${api}/reform-accept/accept`
    app.answer({ [accept]: fail('1', '系统繁忙') })
    await app.press('确定')
    await expect(front.getByText('系统繁忙')).toBeVisible()
    app.answer({ [accept]: undefined })
    // The dialog is opened a second time and must still hold the reason typed before the failure.
    await app.press('驳回')
    await expect(front.getByPlaceholder('请输入...')).toHaveValue('请补充登记表')
    await app.press('确定')
    await app.shows(`${folder}/acceptance/index`)

    await app.open(`${folder}/reform/index`, { user: 'manager' })
    await front.getByRole('tab', { name: '待整改' }).click()
    await expect(front.getByText('申诉驳回')).toHaveCount(2)
    await front.getByText('临期面包未单独存放').click()
    await expect(front.getByText('请补充登记表')).toBeVisible()
    await expect(front.getByRole('button', { name: '提交', exact: true })).toBeVisible()
  },
)

test('the classes of a ticket belong together', async ({ app, front }) => {
  await app.open(`${folder}/question/index`)
  await app.press('问题反馈')
  await app.fill('问题描述', '加油机照明不亮')
  await app.choose('一级分类(业务线)：', '便利店业务')
  await app.choose('二级分类(区域)：', '设备设施')
  const classes = 'GET /dryopapi/supopsrv/mgtb/clazz'
  app.answer({ [classes]: lost })
  // Another first class makes the second one load anew and drops what was chosen. The lost answer
  // shows that a failed load leaves no stale 设备设施 behind: after the retry, submitting still asks
  // for a second class.
  await app.choose('一级分类(业务线)：', '加油业务')
  await expect(app.row('二级分类(区域)：')).toContainText('加载失败')
  app.answer({ [classes]: undefined })
  await app.press('加载失败，点击重试')
  await expect(app.row('三级分类(项目)：')).toHaveCount(0)
  await app.press('提交')
  await expect(front.getByText('请选择二级分类')).toBeVisible()
  await app.choose('二级分类(区域)：', '加油现场')
  await app.choose('三级分类(项目)：', '照明')
  await app.choose('所在组织级别：', '上级')
  await app.choose('处理岗位：', '督导主管')
  await app.press('提交')

  await app.shows(`${folder}/question/index`)
  await expect(front.getByText('加油机照明不亮')).toBeVisible()
  expect(app.sent(`POST ${api}/feedback/save`)).toMatchObject([
    { firstId: '2', secondId: '21', thirdId: '212', orgLevel: '2', postname: '督导主管' },
  ])
})

test('a problem that was not solved is signed for anew', async ({ app, front }) => {
  await app.open(`${folder}/question/index`)
  await front.getByRole('tab', { name: '已处理' }).click()
  await front.getByText('二号收银终端扫码枪失灵').click()
  await expect(app.row('反馈描述：').getByRole('textbox')).toHaveValue('')
  // Turning the switch marks the problem as unsolved, which is sent as `signStatus: '2'`.
  await front.getByRole('switch').click()
  await app.fill('反馈描述：', '换了扫码枪仍失灵')
  await app.press('提交')
  await app.shows(`${folder}/question/index`)
  expect(app.sent(`POST ${api}/feedback/sign`)).toMatchObject([
    { signStatus: '2', signContent: '换了扫码枪仍失灵' },
  ])
})

test('a photo that could not be read is offered again', async ({ app, front }) => {
  const photo = 'GET /dryopapi/supopsrv/mgta/file/base64Img'
  await app.open(`${folder}/question/index`, { answers: { [photo]: fail('1', '服务繁忙') } })
  await front.getByText('冰泉天然水连续三天缺货').click()
  // A locator is looked up anew at each use, so the same one proves that the offer appears and
  // that it goes.
  const again = front.getByText('加载失败，点击重试')
  await expect(again).toBeVisible()
  app.answer({ [photo]: undefined })
  await again.click()
  await expect(front.locator('.picture-grid img')).toBeVisible()
  await expect(again).toHaveCount(0)
})
