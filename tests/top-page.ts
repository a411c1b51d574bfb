import type { Page } from '@playwright/test'
import { inFront, overPage } from './harness'

/** How a user fills in the form in front. */
export function topPage(page: Page) {
  const top = inFront(page)
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  const text = (label: string) => top.getByText(label, { exact: true }).first()
  const row = (label: string) =>
    top.locator('.cl-form-item', {
      has: page.locator('.cl-form-item__label').getByText(label, { exact: true }),
    })

  async function choose(label: string, option: string) {
    await row(label).getByRole('combobox').click()
    await overPage(page).getByText(option, { exact: true }).click()
    await overPage(page).getByRole('button', { name: '确定' }).click()
  }

  return {
    button,
    text,
    row,
    choose,
    fill: (label: string, value: string) => row(label).getByRole('textbox').fill(value),
    back: () => button('返回').click(),
    async addPicture(place = top) {
      const chooser = page.waitForEvent('filechooser')
      await place.locator('.picture-grid').getByRole('button').last().click()
      await (await chooser).setFiles('backend/data/files/avatar.png')
    },
  }
}
