/** Looks like a number that may be bound to an account; the back end knows better. */
export const isMobileNumber = (phone: string) => phone.startsWith('1') && phone !== '11111111111'
