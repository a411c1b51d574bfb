/** What a store has to mend after an inspection. */
export interface Reform {
  status: string
  actionName: string
  stationName: string
  /** Who accepts it. */
  acceptOptName: string
  reformDeadline: string
  issueNote: string
  reformNote?: string
  /** What the acceptor said last. */
  acceptNote?: string
  issue?: { pictures?: { pic: string }[]; attachments?: StoredVideo[] }
}

export interface StoredVideo {
  url: string
  name?: string
}

export const reformStatus = {
  toRectify: 'SV_REFORM_STATUS-1',
  toAccept: 'SV_REFORM_STATUS-2',
  accepted: 'SV_REFORM_STATUS-3',
  rejected: 'SV_REFORM_STATUS-4',
  toSign: 'SV_REFORM_STATUS-5',
} as const
