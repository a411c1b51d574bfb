import type { Locator } from '@playwright/test'
import type { Json } from '../backend/answers'
import { middleOf, swipe } from './finger'
import type { App } from './harness'

export const card = ({ front }: App, text: string) =>
  front.locator('.cl-card', { hasText: text }).first()

/** A field by the caption before it, in one of the cards that have it. */
export const field = ({ front }: App, caption: string, place = 0) =>
  front.locator('.line-field', { hasText: caption }).nth(place).getByRole('textbox')

/** Uncovers what lies under a card, and presses it. */
export async function pressUnder(line: Locator, name: string) {
  const [x, y] = await middleOf(line)
  await swipe(line.page(), [x, y], [x - 120, y])
  await line.getByRole('button', { name }).click()
}

/** What a colleague finds in one of the back end's lists. */
export async function rowsOf(ask: ReturnType<App['asking']>, list: string, filters = {}) {
  const condition = Object.entries(filters).map(([field, value]) => ({ field, value }))
  const { data } = await ask(list, { pageNo: 1, pageSize: 10, condition })
  return data.rows as Json[]
}
