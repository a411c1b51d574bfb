import type { Locator, Page } from '@playwright/test'

type Point = readonly [x: number, y: number]

async function touching(page: Page) {
  const session = await page.context().newCDPSession(page)
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y]) => ({ x, y })),
    })
}

export async function middleOf(element: Locator): Promise<Point> {
  // Waits until nothing lies over it any more.
  await element.tap({ trial: true })
  const { x, y, width, height } = (await element.boundingBox())!
  return [x + width / 2, y + height / 2]
}

/** An iPhone tells of each tap that it is the first. */
export const countNoTaps = (page: Page) =>
  page.evaluate(() => Object.defineProperty(UIEvent.prototype, 'detail', { value: 1 }) && undefined)

/** A finger goes down, moves, stops and is lifted. */
export async function swipe(page: Page, from: Point, to: Point) {
  const touch = await touching(page)
  await touch('touchStart', from)
  for (const part of [0.25, 0.5, 0.75, 1])
    await touch('touchMove', [
      from[0] + (to[0] - from[0]) * part,
      from[1] + (to[1] - from[1]) * part,
    ])
  // Lifted while it moves, it would fling; the browser takes the next tap as the end of that.
  await page.waitForTimeout(80)
  await touch('touchEnd')
}

/** A finger stays on the element for half a second of the page's own time. */
export async function hold(element: Locator) {
  const page = element.page()
  const touch = await touching(page)
  await touch('touchStart', await middleOf(element))
  await page.evaluate(() => new Promise((end) => void setTimeout(end, 500)))
  await touch('touchEnd')
}
