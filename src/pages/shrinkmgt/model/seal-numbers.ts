/** The seals, or other codes, that a record names in one text; a single one may come as a number. */
export const readCodes = (codes: number | string = '') => String(codes).split(',').filter(Boolean)

/** The same text for people to compare: a line never ends within a number. */
export const wrapSeals = (text: number | string = '') => String(text).replaceAll(',', ',\u200b')

/** Puts the numbers of a typed text before the others, the last one first; leaves out repeats. */
export function addSealNumbers(list: readonly string[], text: string) {
  const typed = [...new Set(text.split(/[\s、,，]+/).filter(Boolean))]
  const repeats = typed.filter((number) => list.includes(number))
  const added = typed.filter((number) => !list.includes(number))
  return { list: [...added.reverse(), ...list], repeats }
}

/** Why a record can't hold all the seals, if so. */
export const sealsRefusal = (list: readonly string[]) =>
  list.join(',').length > 500 && '铅封号总长度不能超过500'
