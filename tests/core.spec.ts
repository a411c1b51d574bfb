import { pageRecords } from '../src/config/page-table'
import { expect, test } from './harness'

const parts = 8

for (let part = 0; part < parts; part++)
  test(`pages open by their address without an error, part ${part + 1}`, async ({ app }) => {
    for (const { route } of pageRecords.filter((_, index) => index % parts === part)) {
      await app.open(route)
      await expect(app.page.locator('section').last()).toHaveAttribute('data-route', route)
    }
  })
