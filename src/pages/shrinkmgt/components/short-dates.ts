/** Month and day of "YYYY-MM-DD", with or without a time after it. */
export const monthDay = (time?: string | null) => afterYear(time).split(' ')[0]!

/** Month, day, hour and minute of "YYYY-MM-DD HH:mm:ss". */
export const monthDayMinute = (time?: string | null) => afterYear(time).replace(/:[^:]*$/, '')

export const afterYear = (time?: string | null) => time?.replace(/^[^-]*-/, '') ?? ''
