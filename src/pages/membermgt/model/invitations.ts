/** The ways in which an employee recruits customers, and how their records read. */
export const invitations = {
  register: {
    folder: 'recommendRegister',
    /** What the back end draws a code for. */
    type: 1,
    wanted: { activityType: 1 },
    period: '发生时间',
    unit: '',
    time: '注册成功时间：',
  },
  card: {
    folder: 'recommendCard',
    type: 2,
    wanted: { activityType: 2 },
    period: '查询时间：',
    unit: '人',
    time: '开通电子账户时间：',
  },
  alipay: {
    folder: 'recommendCardALi',
    type: undefined,
    wanted: { activityType: 2, appChannel: 5 },
    period: '查询时间：',
    unit: '人',
    time: '开通电子账户时间：',
  },
} as const

export type Invitation = keyof typeof invitations
