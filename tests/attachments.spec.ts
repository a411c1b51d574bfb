/*
 * Checks what becomes of files that are opened, saved or chosen in the app. Files to open are put
 * into the backend's store under a bucket and path, and the record shown on the page has to name
 * the same path. The photo tests act right after choosing a file, so that the app itself has to
 * deal with an upload that is unfinished or impossible.
 */
import { expect, test } from './harness'

test('an attachment that could run is saved; what is shown is shown as what its name says', async ({
  app,
  front,
  page,
}) => {
  // Both files hold this script and are stored as text/html; just their names differ. If it ran in
  // a window opened by the app, it would leave hacked on the page, which is looked for at the end.
  const script = Buffer.from('<script>opener.hacked = localStorage.token</script>')
  for (const name of ['rules.html', 'rules.txt'])
    app.backend.chain.files.set(`vudez-noil-supopsrv-pre:policy/${name}`, {
      type: 'text/html',
      bytes: script,
    })
  const attachments = ['rules.html', 'rules.txt'].map((name) => ({
    fileOldName: name,
    filename: `policy/${name}`,
  }))
  const policy = { id: 1, status: '0', policyTitle: '陈列办法', policyContent: '', attachments }
  await app.open('pages/nonfuel/supervisoryManagement/policy/detail', {
    query: { policyUserId: 1 },
    answers: {
      'POST /dryopapi/supopsrv/mgta/policy/getUserPolicy': { success: true, data: policy },
    },
  })

  // The wait begins before the tap, since a download that starts quickly would be missed
  // afterwards.
  const saved = page.waitForEvent('download')
  await front.getByText('rules.html').tap()
  expect((await saved).suggestedFilename()).toBe('rules.html')

  // The way of an iPhone: after a request only another tap opens a window.
  await page.evaluate(() => {
    // Refuses a single window: the first call puts the real open back and returns null, as a
    // blocked popup does. The tap on 打开 then gets a real one.
    const { open } = window
    window.open = () => {
      window.open = open
      return null
    }
  })
  const shown = page.waitForEvent('popup')
  await front.getByText('rules.txt').tap()
  await front.getByRole('button', { name: '打开' }).tap()
  await expect((await shown).getByText('<script>')).toBeVisible()
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)
})

test('a photo just taken goes with whatever is tapped next', async ({ app, front, page }) => {
  // Large ones are made smaller for a second or two.
  await page.addInitScript(() => {
    // The original is kept before it is replaced, or the delayed version would call itself without
    // end.
    const read = createImageBitmap
    window.createImageBitmap = async (image: ImageBitmapSource) => {
      await new Promise((done) => setTimeout(done, 500))
      return read(image)
    }
  })
  await app.open('pages/nonfuel/supervisoryManagement/aiSupervisor/index')
  await front.getByText('货架陈列AI检查').click()
  await app.chooseFile('添加右侧图片')
  // Pressed while the photo is still delayed by half a second; without waiting for it, the saved
  // shelf would have no picture.
  await app.press('下一项')
  await expect(front.getByText('货架2/2')).toBeVisible()
  const [{ shelves }] = app.sent('POST /dryopapi/supopsrv/mgta/plan-ai/reviewSave')
  expect(shelves[0].pics).toHaveLength(1)

  await app.open('pages/device/prevent/index')
  await app.press('检测结果维护')
  await front.getByText('检测对象：92号汽油罐').click()
  await app.chooseFile()
  await app.press('保存')
  await expect(front.getByText('请选择设备使用状态').first()).toBeVisible()
})

test('a photo that can’t be stored says why', async ({ app, front, page }) => {
  await app.open('pages/shrinkmgt/depot/stationDensityError/index', { user: 'keeper' })
  await front.locator('.abnormal-order').getByRole('checkbox').first().click()
  await app.press('去上传')
  await app.shows('pages/shrinkmgt/depot/stationDensityError/submit/index')
  // The connection is cut only now, because the page and its record had to be loaded first.
  await page.context().setOffline(true)
  await app.chooseFile()
  await expect(front.getByText('暂无网络')).toBeVisible()
})
