import { defineStore } from 'pinia'
import { setPushBadge } from '@/app/push'
import { service } from '@/service/at-start'
import { messageStatus, receiveChannel } from '@/service/sysmgtapi/message'
import { storedRef } from './stored-ref'

const TEN_MINUTES = 600000

/** How many messages wait to be read. */
export const useMessageUnread = defineStore('messageUnread', () => {
  const count = storedRef('messageUnread', 0)
  let poll: ReturnType<typeof setInterval> | undefined

  async function qryUnread(): Promise<number> {
    const { data } = await service.message.getStationMessageType({ receiveChannel })
    count.value = (data ?? []).reduce((sum, type) => sum + Number(type.count ?? 0), 0)
    setPushBadge(count.value)
    return count.value
  }

  return {
    getUnread: () => count.value,
    qryUnread,
    async updateUnread(ids: (string | number)[]) {
      await service.message.updateMesStatus({ ids, messageStatus: messageStatus.read })
      return qryUnread()
    },
    /** Asks now and then every ten minutes, until `clearJobUnread`. */
    jobUnread() {
      clearInterval(poll)
      poll = setInterval(qryUnread, TEN_MINUTES)
      void qryUnread()
    },
    clearJobUnread() {
      clearInterval(poll)
      count.value = 0
    },
  }
})
