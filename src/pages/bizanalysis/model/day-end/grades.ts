/** Kinds of fuel with their grades, as the descriptions of products name them. */
export const grades = {
  汽油: [
    { grade: '92', color: '#B13DFF' },
    { grade: '95', color: '#457AE6' },
    { grade: '98', color: '#1DC2C0' },
  ],
  柴油: ['0', '-10', '-20', '-35'].map((grade) => ({ grade, color: '#32A655' })),
}

export type FuelKind = keyof typeof grades

export function isGrade(kind: FuelKind, grade: string, description = '') {
  // Colder grades end in a 0, too.
  if (grade === '0' && /-[12]0/.test(description)) return false
  return description.includes(kind) && description.includes(grade)
}
