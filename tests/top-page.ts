import type { Page } from '@playwright/test'

/** The page that shows, over those below it, and how a user fills in its form. */
export function topPage(page: Page) {
  const top = page.locator('.page:not(.page--below)').last()
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  /** On the page, or said over it. */
  const text = (label: string) =>
    top.or(page.locator('.cl-toast')).getByText(label, { exact: true }).first()
  const row = (label: string) =>
    top.locator('.cl-form-item', {
      has: page.locator('.cl-form-item__label').getByText(label, { exact: true }),
    })

  async function choose(label: string, option: string) {
    await row(label).getByRole('combobox').click()
    const confirm = top.getByText('确定', { exact: true })
    await top.getByText(option, { exact: true }).last().click()
    await confirm.click()
    await confirm.waitFor({ state: 'detached' })
  }

  return {
    button,
    text,
    row,
    choose,
    fill: (label: string, value: string) => row(label).getByRole('textbox').fill(value),
    back: () => page.getByLabel('返回').last().click(),
    async addPicture(place = top) {
      const chooser = page.waitForEvent('filechooser')
      await place.locator('.picture-grid').getByRole('button').last().click()
      await (await chooser).setFiles('backend/data/files/avatar.png')
    },
  }
}
