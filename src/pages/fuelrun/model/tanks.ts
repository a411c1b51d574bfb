/**
 * Codes by which forms match tanks to what they hold.
 */
export const fillTypes = { oil: 10, gas: 20, urea: 30 } as const
