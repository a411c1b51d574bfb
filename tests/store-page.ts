import type { Locator, Page } from '@playwright/test'
import { middleOf, swipe } from './finger'

/** The page that shows, over those below it. */
export const top = (page: Page) => page.locator('.page:not(.page--below)').last()

export const press = (page: Page, name: string) =>
  top(page).getByRole('button', { name, exact: true }).last().click()

export const confirm = (page: Page) => page.getByText('确定', { exact: true }).last().click()

export const card = (page: Page, text: string) =>
  top(page).locator('.cl-card', { hasText: text }).first()

/** A field by the caption before it, in one of the cards that have it. */
export const field = (page: Page, caption: string, place = 0) =>
  top(page).locator('.line-field', { hasText: caption }).nth(place).getByRole('textbox')

/** Uncovers what lies under a card, and presses it. */
export async function pressUnder(line: Locator, name: string) {
  const [x, y] = await middleOf(line)
  await swipe(line.page(), [x, y], [x - 120, y])
  await line.getByRole('button', { name }).click()
}
