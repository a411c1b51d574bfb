/** One business day of one station. */
export interface EndDayRecord {
  stationCode: string
  stationName: string
  businessDay: string
  bizStatus: number | string
  startTime: string
  endTime?: string
  /** Number of the day's application about its nozzles. */
  diffApplyNo?: string
}

/** The states of a business day that the app tells apart. */
export const dayState = { open: 1, waiting: 2, closed: 3 } as const
