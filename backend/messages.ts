/*
 * Answers the station message routes out of one box per person, built when the handlers are made
 * and looked up by the caller's user id. Counting, paging and clearing share one filter. Marking
 * changes the boxed messages in place, so the next count or page already reflects it.
 */
import { ok, paged, under, type Handlers, type Json } from './answers'
import type { Chain } from './data/chain'
import { createMessages, type Message } from './data/messages'

/** Station messages; everybody reads an own copy. */
export function messages({ people }: Chain): Handlers {
  const boxes = new Map(
    Object.values(people).map(({ userId, posts }) => [userId, createMessages(posts[0]!.role)]),
  )

  // A criterion that is left out or falsy doesn't narrow the result. Values are compared as text,
  // because a query brings '1' where a message holds the number 1. startTime is inclusive, endTime
  // exclusive.
  const matching = (userId: string, wanted: Json): Message[] =>
    boxes
      .get(userId)!
      .filter(
        (message) =>
          ['messageStatus', 'messageType', 'priority'].every(
            (key) => !wanted[key] || String(message[key as keyof Message]) === String(wanted[key]),
          ) &&
          (!wanted.startTime || message.createTime >= wanted.startTime) &&
          (!wanted.endTime || message.createTime < wanted.endTime),
      )
  const markRead = (read: Message[]) => read.forEach((message) => (message.messageStatus = 2))

  return under('/sysmgtapi/bc-message/station', {
    'GET /count': ({ user, query }) => ok(matching(user.userId, query).length),
    'POST /page': ({ user, body }) => ok(paged(matching(user.userId, body.data), body)),
    'GET /get': ({ user, query }) =>
      ok(boxes.get(user.userId)!.find(({ id }) => id === query.id) ?? null),
    'POST /update': ({ user, body }) => {
      // Message ids are text and includes compares strictly, so numeric ids in the body must be
      // converted first.
      const ids = body.ids.map(String)
      markRead(boxes.get(user.userId)!.filter(({ id }) => ids.includes(id)))
      return ok()
    },
    'POST /stationStatusUpdateByCondition': ({ user, body }) => {
      markRead(matching(user.userId, body))
      return ok(null, '清除成功')
    },
    'POST /getStationMessageType': ({ user }) =>
      ok(
        [1, 2, 3].map((messageType) => ({
          messageType,
          // None is nothing.
          count: matching(user.userId, { messageStatus: 1, messageType }).length || null,
        })),
      ),
  })
}
