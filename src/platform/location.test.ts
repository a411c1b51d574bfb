import { expect, test } from 'vitest'
import { convertPosition } from './location'

test.each([
  [{ latitude: 31.1774276, longitude: 121.5272106 }, 31.175304, 121.531542],
  [{ latitude: 39.911954, longitude: 116.377817 }, 39.913345, 116.384047],
  [{ latitude: 48.8584, longitude: 2.2945 }, 48.8584, 2.2945],
])('%o is shifted on the national map', (position, latitude, longitude) => {
  const shifted = convertPosition(position, 'gcj02')
  expect(shifted.latitude).toBeCloseTo(latitude, 5)
  expect(shifted.longitude).toBeCloseTo(longitude, 5)
})
