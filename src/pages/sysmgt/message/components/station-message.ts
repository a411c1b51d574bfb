import dayjs from 'dayjs'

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
export const priority = { urgent: 1, normal: 3 } as const

/** This app among the places that receive messages. */
export const receiveChannel = 12

const operations = 1

export function tagOf({ messageTag, messageTagColour, messageType }: StationMessage) {
  if (messageTag) return { text: messageTag, colour: messageTagColour }
  if (Number(messageType) === operations) return { text: '运营', colour: '#639FFF' }
  return { text: '风控', colour: '#FF9F18' }
}

/** As short as the message's age allows. */
export function shortTime(time: string): string {
  const date = dayjs(time)
  if (date.isSame(dayjs(), 'day')) return date.format('HH:mm')
  return date.format(date.isSame(dayjs(), 'year') ? 'MM-DD HH:mm' : 'YYYY-MM-DD HH:mm')
}

/** The text of the first paragraph. The document that reads it neither runs nor loads anything. */
export function previewOf(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  return body.firstChild?.textContent ?? ''
}
