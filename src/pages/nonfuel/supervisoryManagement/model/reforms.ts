export const reformStatus = {
  toRectify: 'SV_REFORM_STATUS-1',
  toAccept: 'SV_REFORM_STATUS-2',
  accepted: 'SV_REFORM_STATUS-3',
  rejected: 'SV_REFORM_STATUS-4',
  toSign: 'SV_REFORM_STATUS-5',
} as const
