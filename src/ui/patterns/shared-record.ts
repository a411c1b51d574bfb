import { NoAnswer, readFirst } from '@/request/errors'
import { deepClone } from '@/utils/records'
import { mergeOwn, type IdOf } from '@/utils/merge-own'

/**
 * Something that others may change while this page works on it, and that is only saved whole: the
 * pictures of a device, the measures of a ticket. It is read again right before it is sent, and only
 * what was changed here is changed in it:
 *
 *     const pictures = sharedRecord(loadKeys)
 *     keys.value = await pictures.read()
 *     submit({ send: () => pictures.save(keys.value, bindKeys), ... })
 */
export function sharedRecord<T>(
  read: () => Promise<T>,
  /** What the page opened with, where that came with its record. */
  opened?: () => T,
  /** By what the entries of its lists are known, where that isn't their own id. */
  idOf?: IdOf,
  /** Fields that are one decision: nobody's change is mixed with another's. */
  together?: readonly string[],
) {
  /** What the page's own version was made from. */
  let before: T | undefined
  /** What may have come through since. */
  let unanswered: T[] = []

  return {
    async read() {
      const now = await read()
      before = deepClone(now)
      unanswered = []
      return now
    },
    /** Sends the page's own version together with what others have done since. `now` is what it replaces. */
    async save<Answer>(own: T, send: (merged: T, now: T) => Promise<Answer>) {
      const sent = deepClone(own)
      const known = [before ?? opened!(), ...unanswered]
      const now = await readFirst(read())
      const merged = mergeOwn(known, sent, now, { idOf, together })
      try {
        const answer = await send(merged, now)
        before = sent
        unanswered = []
        return answer
      } catch (error) {
        if (error instanceof NoAnswer) unanswered.push(sent)
        throw error
      }
    },
  }
}
