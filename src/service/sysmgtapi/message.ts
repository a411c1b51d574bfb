import { BaseService, serviceDecorator, type CurrentPage, type Rows } from '@/request'

export interface StationMessage {
  id: string | number
  messageTitle: string
  /** HTML. */
  messageContent: string
  messageType: number
  /** A label and its colour, where the back end gives them. */
  messageTag?: string
  messageTagColour?: string
  priority: number
  messageStatus: number
  createTime: string
}

export const messageStatus = { unread: 1, read: 2 } as const

/** This app among the places that receive messages. */
export const receiveChannel = 12

/** Empty texts leave a condition out. */
export interface MessageRange {
  startTime: string
  endTime: string
  messageType: string | number
}

interface MessageFilter extends MessageRange {
  messageStatus: string | number
  receiveChannel: number
}

/** Messages of a station. */
export default serviceDecorator(
  { namespace: 'message', prefix: 'sysmgtapi', url: 'bc-message/station' },
  class extends BaseService {
    getMesCount = this.get<MessageFilter, number | string>('/count')
    pageMesList = this.post<
      CurrentPage<MessageFilter & { priority: string }>,
      Rows<StationMessage> | undefined
    >('/page')
    updateMesStatus = this.post<{ ids: (string | number)[]; messageStatus: number }>('/update')
    getMesInfo = this.get<{ id: string }, StationMessage | undefined>('/get')
    /** How many wait to be read, by type. */
    getStationMessageType = this.post<
      { receiveChannel: number },
      { count: number | string }[] | undefined
    >('/getStationMessageType')
    stationStatusUpdateByCondition = this.post<MessageFilter & { priorityFlag: number }>(
      '/stationStatusUpdateByCondition',
    )
  },
)
