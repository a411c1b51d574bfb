/** What somebody can do with a report. */
export const reportActions = {
  cancel: { text: '撤销', success: '撤销成功' },
  save: { text: '保存', success: '保存成功' },
  submit: { text: '提交', success: '提交成功' },
} as const
export type ReportAction = keyof typeof reportActions
