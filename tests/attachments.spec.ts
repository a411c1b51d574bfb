import { expect, test } from './harness'

test('an attachment that could run is saved; what is shown is shown as what its name says', async ({
  app,
  front,
  page,
}) => {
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

  const saved = page.waitForEvent('download')
  await front.getByText('rules.html').tap()
  expect((await saved).suggestedFilename()).toBe('rules.html')

  // The way of an iPhone: after a request only another tap opens a window.
  await page.evaluate(() => {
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
