/** The coordinates in a station's record, as texts: for Baidu's maps, and in the national system. */
export interface StationPlace {
  longitude: string
  latitude: string
  gcjLongitude: string
  gcjLatitude: string
}
