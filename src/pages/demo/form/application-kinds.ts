export const applicationKinds = [
  { label: '检测用油-回罐', value: 1 },
  { label: '检测用油-不回罐', value: 2 },
  { label: '自用油-内部车辆', value: 3 },
]

export const returnKinds = [
  { label: '回罐', value: 1 },
  { label: '不回罐', value: 2 },
  { label: '内部车辆', value: 3 },
]
