import { defineHandover } from '@/context'

export interface Station {
  code: string
  name: string
}

/** The station that was found on the app's search page. */
export const chosenStation = defineHandover<undefined, Station>('station')
