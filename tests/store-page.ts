import type { Locator, Page } from '@playwright/test'
import { middleOf, swipe } from './finger'
import { inFront } from './harness'

export { inFront as top } from './harness'

export const press = (page: Page, name: string) =>
  inFront(page).getByRole('button', { name, exact: true }).click()

export const confirm = (page: Page) => inFront(page).getByText('确定', { exact: true }).click()

export const card = (page: Page, text: string) =>
  inFront(page).locator('.cl-card', { hasText: text }).first()

/** A field by the caption before it, in one of the cards that have it. */
export const field = (page: Page, caption: string, place = 0) =>
  inFront(page).locator('.line-field', { hasText: caption }).nth(place).getByRole('textbox')

/** Uncovers what lies under a card, and presses it. */
export async function pressUnder(line: Locator, name: string) {
  const [x, y] = await middleOf(line)
  await swipe(line.page(), [x, y], [x - 120, y])
  await line.getByRole('button', { name }).click()
}
