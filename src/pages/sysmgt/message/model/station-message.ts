import dayjs from 'dayjs'
import type { StationMessage } from '@/service/sysmgtapi/message'

export const priority = { urgent: 1, normal: 3 } as const

const operations = 1

export function tagOf({ messageTag, messageTagColour, messageType }: StationMessage) {
  if (messageTag) return { text: messageTag, colour: messageTagColour }
  if (Number(messageType) === operations) return { text: '运营', colour: '#639FFF' }
  return { text: '风控', colour: '#FF9F18' }
}

/** As short as the message's age allows. */
export function shortTime(time?: string): string {
  if (!time) return ''
  const date = dayjs(time)
  if (date.isSame(dayjs(), 'day')) return date.format('HH:mm')
  return date.format(date.isSame(dayjs(), 'year') ? 'MM-DD HH:mm' : 'YYYY-MM-DD HH:mm')
}

/** The text of the first paragraph. The document that reads it neither runs nor loads anything. */
export function previewOf(html = ''): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  return body.firstChild?.textContent ?? ''
}
