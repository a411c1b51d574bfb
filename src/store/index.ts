import { useDictStore } from './dict'
import { useBankDeposite, useMenuFlag, useMessageTip } from './flags'
import { useMenuStore } from './menu'
import { useMessageUnread } from './message-unread'
import { passWord } from './password'
import { usePositionStore } from './position'
import { useStationStore } from './station'
import { useUserStore } from './user'

export type { UserInfo } from '@/app/session'
export type { DictEntry } from './dict'
export { useHomeDoubleClick } from './flags'
export type { CommonMenuEntry, MenuEntry } from '@/service/sysmgtapi/user'
export { DRIVER } from './position'
export type { Station, StationBaseInfo } from '@/service/msdatamgtapi/stationInfo'

/** Who is signed in, what they may do and where they work. */
export const useStore = () => ({
  user: useUserStore(),
  menu: useMenuStore(),
  position: usePositionStore(),
  station: useStationStore(),
})

export const useCommonStore = () => ({
  dict: useDictStore(),
  messageTip: useMessageTip(),
  bankDeposite: useBankDeposite(),
  passWord,
  messageUnread: useMessageUnread(),
  menuFlag: useMenuFlag(),
})
