import { shallowRef } from 'vue'
import { usePageView } from '@/context'
import { getAliAuth } from '@/platform/ali-auth'
import type { RequestOptions } from '@/request/request'
import { service } from '@/service'
import type { PayBinding } from '@/service/generalmgtapi/eCode'
import { useStore } from '@/store'
import { useAsk } from '@/ui/patterns/ask'

/** The signed-in employee's payment account. What fails to change it tells the user itself. */
export function usePayBinding() {
  const view = usePageView()
  const ask = useAsk()
  const { user } = useStore()
  const binding = shallowRef<PayBinding>({})
  const told = { toast: true }

  return {
    binding,

    /** Answers what the back end knows; an account that is bound becomes the `binding`. */
    async load(options?: RequestOptions): Promise<PayBinding> {
      const { userId } = user.info
      const { data } = await service.eCode.getEmpEmpAlipayRelById({ userId }, options)
      if (data?.openId) binding.value = data
      return data ?? {}
    },

    /** Has the user open their account to the app; answers whether it is bound now. */
    async bind(): Promise<boolean> {
      const authCode = await getAliAuth().catch(() => '')
      if (authCode) await service.eCode.bindAlipay({ userId: user.info.userId, authCode }, told)
      view.showToast(authCode ? '绑定成功' : { message: '授权失败', icon: '' })
      return !!authCode
    },

    /** Asks first. */
    async unbind(): Promise<void> {
      const send = () => service.eCode.unBindAlipay({ userId: user.info.userId })
      if (!(await ask('您确定解绑支付宝吗?', send))) return
      binding.value = {}
      view.showToast('解绑成功')
    },
  }
}
