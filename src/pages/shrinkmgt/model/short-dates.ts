/** Month and day of "YYYY-MM-DD", with or without a time after it. */
export const monthDay = (time?: string) => afterYear(time).split(' ')[0]!

/** Month, day, hour and minute of "YYYY-MM-DD HH:mm:ss". */
export const monthDayMinute = (time?: string) => afterYear(time).replace(/:[^:]*$/, '')

export const afterYear = (time?: string) => time?.replace(/^[^-]*-/, '') ?? ''
