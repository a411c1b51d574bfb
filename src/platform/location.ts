/** Maps of the country shift positions: gcj02 is the national system, bd09ll that of Baidu's maps. */
export type CoordinateSystem = 'wgs84' | 'gcj02' | 'bd09ll'

export interface Position {
  latitude: number
  longitude: number
}

export function currentPosition(system: CoordinateSystem = 'wgs84'): Promise<Position> {
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(convertPosition(coords, system)),
      reject,
      { enableHighAccuracy: true, timeout: 15000, maximumAge: 5000 },
    )
  })
}

/** Converts a satellite position. */
export function convertPosition(position: Position, system: CoordinateSystem): Position {
  const { latitude, longitude } = position
  if (system === 'wgs84') return { latitude, longitude }
  const national = toNational({ latitude, longitude })
  return system === 'gcj02' ? national : toBaidu(national)
}

const { PI, sin, cos, sqrt, abs, atan2 } = Math
const EARTH_RADIUS = 6378245
const ECCENTRICITY = 0.00669342162296594323

function toNational({ latitude, longitude }: Position): Position {
  const inCountry =
    longitude > 72.004 && longitude < 137.8347 && latitude > 0.8293 && latitude < 55.8271
  if (!inCountry) return { latitude, longitude }
  const x = longitude - 105
  const y = latitude - 35
  const angle = (latitude / 180) * PI
  const flattening = 1 - ECCENTRICITY * sin(angle) ** 2
  const north = -100 + 2 * x + 3 * y + 0.2 * y * y + 0.1 * x * y + 0.2 * sqrt(abs(x))
  const east = 300 + x + 2 * y + 0.1 * x * x + 0.1 * x * y + 0.1 * sqrt(abs(x))
  const ripple = waves(x, [20, 6], [20, 2])
  const northShift = north + ripple + waves(y, [20, 1], [40, 1 / 3], [160, 1 / 12], [320, 1 / 30])
  const eastShift = east + ripple + waves(x, [20, 1], [40, 1 / 3], [150, 1 / 12], [300, 1 / 30])
  const metresNorth = (EARTH_RADIUS * (1 - ECCENTRICITY)) / flattening ** 1.5
  const metresEast = (EARTH_RADIUS / sqrt(flattening)) * cos(angle)
  return {
    latitude: latitude + (northShift / metresNorth) * (180 / PI),
    longitude: longitude + (eastShift / metresEast) * (180 / PI),
  }
}

function waves(value: number, ...parts: [height: number, frequency: number][]): number {
  return parts.reduce((sum, [height, rate]) => sum + height * sin(value * rate * PI), 0) * (2 / 3)
}

function toBaidu({ latitude, longitude }: Position): Position {
  const turn = (PI * 3000) / 180
  const distance = sqrt(longitude ** 2 + latitude ** 2) + 0.00002 * sin(latitude * turn)
  const angle = atan2(latitude, longitude) + 0.000003 * cos(longitude * turn)
  return {
    latitude: distance * sin(angle) + 0.006,
    longitude: distance * cos(angle) + 0.0065,
  }
}
