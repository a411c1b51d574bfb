import { expect, test } from 'vitest'
import { cutOut, fitPicture, pullBack } from './crop'

const screen = { width: 400, height: 800 }
const square = { left: 20, top: 220, side: 360 }

test.each([
  ['square', { width: 900, height: 900 }, { left: 20, top: 220, width: 360, height: 360 }, 'left'],
  ['wide', { width: 1800, height: 900 }, { left: -160, top: 220, width: 720, height: 360 }, 'left'],
  ['tall', { width: 900, height: 1800 }, { left: 20, top: 40, width: 360, height: 720 }, 'top'],
])('a %s picture covers the square and moves along its longer side', (_, natural, place, axis) => {
  expect(fitPicture(natural, screen)).toEqual({ square, ...place, axis })
})

test.each([
  [{ left: 100 }, 20],
  [{ left: -600 }, -340],
  [{ left: -50 }, -50],
])('a wide picture let go at %o lies at %d', (moved, left) => {
  const crop = { ...fitPicture({ width: 1800, height: 900 }, screen), ...moved }
  expect(pullBack(crop)).toBe(left)
})

test('what is cut out lies under the square, in pixels of the picture', () => {
  const wide = { ...fitPicture({ width: 1800, height: 900 }, screen), left: -340 }
  expect(cutOut(wide, 1800)).toEqual({ x: 900, y: 0, side: 900 })
  const tall = { ...fitPicture({ width: 900, height: 1800 }, screen), top: 220 }
  expect(cutOut(tall, 900)).toEqual({ x: 0, y: 0, side: 900 })
})
