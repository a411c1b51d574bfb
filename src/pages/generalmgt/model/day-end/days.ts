/** The states of a business day that the app tells apart. */
export const dayState = { open: 1, waiting: 2, closed: 3 } as const
