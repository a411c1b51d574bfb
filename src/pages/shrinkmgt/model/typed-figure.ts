/** A 0 that stands in a field gives way to the digits that are typed after it. */
export const withoutLeadingZero = (figure: string) => figure.replace(/^0(?=\d)/, '')
