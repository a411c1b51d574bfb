import { nativePlugin } from './plugins'

export interface Place {
  /** Administrative division, down to the city. */
  adCode: string
  province: string
  city: string
}

interface BdLbsPlugin {
  getLBS(options: object): Promise<Partial<Place>>
}

const lbsPlugin = nativePlugin<BdLbsPlugin>('vardo-bdLbs')

const faceCheckPlace = { local: '510100', gpsLocation: '四川省成都市' }

/** Where the phone is; an empty text when the phone can't tell. */
export function getBdLbs(): Promise<Place | ''>
export function getBdLbs(mode: 'face'): Promise<Place | typeof faceCheckPlace>
export async function getBdLbs(mode?: 'face') {
  const place = await lbsPlugin.getLBS({})
  if (place.adCode) return { ...place, adCode: cityCode(place.adCode) }
  return mode === 'face' ? faceCheckPlace : ''
}

function cityCode(adCode: string): string {
  return adCode.length >= 6 ? `${adCode.slice(0, 4)}00` : ''
}
