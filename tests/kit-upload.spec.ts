import { readFileSync, writeFileSync } from 'node:fs'
import { countNoTaps } from './finger'
import { expect, ok, test } from './harness'

const picture = 'public/static/image/home/banner.png'
const upload = 'GET /sysmgtapi/bc-content/ObsOps/getUploadUrl'

test('a picture counts as stored only when the storage took it', async ({ app, front }) => {
  await app.open('pages/demo/form/upload')
  const send = () => front.getByText('上传', { exact: true }).tap()

  await app.chooseFile(front.getByText('选择'))
  await send()
  await expect(front.getByText('上传成功')).toBeVisible()
  const [{ bucketName, objectKey }] = app.sent(upload)
  expect(objectKey).toMatch(/^channel\/employee\/perm\/avatar\/rovavEri\/[\da-f-]{36}banner\.png$/)
  expect(app.backend.chain.files.get(`${bucketName}:${objectKey}`)?.type).toBe('image/png')

  app.answer({ [upload]: '/obs/no-signature' })
  await app.chooseFile(front.getByText('选择'))
  await send()
  await expect(front.getByText('图片过大，请重新选择')).toBeVisible()
  await send()
  await expect(front.getByText('将上传失败的图片删除后在上传')).toBeVisible()
  expect(app.sent(upload)).toHaveLength(2)
})

test('an attachment field saves its new pictures beside the stored ones, readable or not', async ({
  app,
  front,
}, testInfo) => {
  const base = '/generalmgtapi/bc-stationop/bankDeposites'
  const save = `POST ${base}/uploadAttachments`
  const deposit = { id: 7, depositsStatus: 2, depositsAmount: 1, cashPackageList: [] }
  const stored = ['rovavEri/old.png', 'rovavEri/unreadable.png']
  app.backend.chain.files.set(`vudez-bc-stationop-pre:${stored[0]}`, {
    type: 'application/octet-stream',
    bytes: readFileSync(picture),
  })
  await app.open('pages/generalmgt/packetDepositApply/bankDeposites/details', {
    query: { id: 7 },
    answers: {
      [`POST ${base}/getDetailById`]: ok({ ...deposit, attachmentObsKeys: stored }),
      [save]: ok(),
    },
  })
  const field = front.locator('.cl-camera')
  const pictures = field.locator('.cl-image')
  const done = field.getByRole('button', { name: '完成' })
  await expect(pictures).toHaveCount(2)

  const tooLarge = testInfo.outputPath('b.jpg')
  writeFileSync(tooLarge, Buffer.alloc(10485761))
  await app.chooseFile('添加图片', tooLarge)
  await done.tap()
  await expect(field.getByText('图片过大')).toBeVisible()
  expect(app.sent(upload)).toEqual([])
  await field.getByLabel('删除图片').last().tap()

  await app.chooseFile()
  await done.tap()
  await expect(field.getByRole('button', { name: '编辑' })).toBeVisible()
  const [{ objectKey }] = app.sent(upload)
  expect(app.sent(save)[0].attachmentObsKeys).toEqual([...stored, objectKey])

  await field.getByRole('button', { name: '编辑' }).tap()
  for (const left of [2, 1, 0]) {
    await field.getByLabel('删除图片').first().tap()
    await expect(pictures).toHaveCount(left)
  }
  await done.tap()
  await expect(field.getByRole('button', { name: '编辑' })).toBeVisible()
  expect(app.sent(save)[1].attachmentObsKeys).toEqual([])

  const question = front.getByText('你有未提交的表单,请确认是否退出？')
  await app.chooseFile()
  await expect(pictures).toHaveCount(1)
  // A tap in its middle shows a picture; only the mark in its corner deletes it.
  await pictures.last().tap({ trial: true })
  await front.getByLabel('返回').tap()
  await expect(question).toBeVisible()
  await front.getByRole('button', { name: '取消' }).tap()
  await done.tap()
  await expect(field.getByRole('button', { name: '编辑' })).toBeVisible()

  await countNoTaps(app.page)
  await pictures.last().tap()
  const shown = app.page.locator('dialog img').last()
  await expect(shown).toBeInViewport()
  await shown.dblclick()
  await expect.poll(async () => (await shown.boundingBox())!.width).toBe(900)
  // Right after the other two, a tap would count as a second one.
  await expect(async () => {
    await shown.click({ timeout: 1000 })
    await expect(shown).toBeHidden({ timeout: 1000 })
  }).toPass()
})
