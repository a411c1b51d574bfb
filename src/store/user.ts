import { defineStore } from 'pinia'
import { computed, toRefs } from 'vue'
import {
  beginSignIn,
  enterOrganisation,
  keepExtToken,
  keepToken,
  keepUser,
  session,
  signOut,
  startSession,
  type UserInfo,
} from '@/app/session'
import { showToast } from '@/platform/dialogs'
import { service } from '@/service/at-start'

export const useUserStore = defineStore('user', () => {
  const { token, user: info } = toRefs(session)

  /** Fetches the user's record. Answers nothing when that ended the session: callers stop there. */
  async function get(): Promise<UserInfo | undefined> {
    const { data } = await service.user.info()
    if (data && data.status !== 1 && data.disableFlag !== 1) {
      keepUser(data)
      return data
    }
    signOut()
    showToast({ title: refusal(data) })
  }

  return {
    token,
    info,
    /** Whether the user works at a station, and sees what belongs to it. */
    isStation: computed(() => info.value.orgType === '80'),
    set: keepUser,
    setToken: keepToken,
    beginSignIn,
    start: startSession,
    enterOrganisation,
    get,
    logout: signOut,
    /** The token between the password and the second check of a sign-in. */
    setExtToken: keepExtToken,
    getExtToken: () => session.extToken,
  }
})

function refusal(user?: UserInfo): string {
  if (!user) return '用户信息不存在'
  return `该账户已被${user.status === 1 ? '锁定' : '禁用'}，请联系管理员`
}
