/**
 * Label and value pairs for two-way choices; the values are the texts "1" and "0", not numbers or
 * booleans.
 */
export const yesOrNo = [
  { label: '是', value: '1' },
  { label: '否', value: '0' },
]

export const assayResults = [
  { label: '合格', value: '1' },
  { label: '不合格', value: '0' },
]
