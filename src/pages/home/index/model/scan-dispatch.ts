import { ref } from 'vue'
import { router } from '@/app/router'
import { settings } from '@/config/settings'
import { announceFailure, checkPerm } from '@/context'
import { showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { service } from '@/service/at-start'
import { useStore } from '@/store'
import { scannedLogin, type LoginCode } from '@/pages/home/scanResult/model/login-code'
import { isSame } from '@/utils/records'

interface ScannedCode extends LoginCode {
  type?: string
  /** Voucher that attachments are to be added to. */
  qrCode?: string
}

interface UploadParams {
  extend: { orgCode: string; url: string }
}

/** Codes as they look that open an upload, and that stand on a badge. */
export const uploadCode = JSON.stringify({ type: 'scanUpload', qrCode: 'XY1' })
export const badgeCode = `${settings.paymentPrefix}badge`

/** Codes of the payment provider start with its address; without that setting none is known. */
const isPaymentCode = (text: string) =>
  settings.paymentPrefix !== '' && text.includes(settings.paymentPrefix)

function parseCode(text: string): ScannedCode | undefined {
  try {
    return text.includes('{') ? JSON.parse(text) : undefined
  } catch {
    return undefined
  }
}

const isGiven = (value: unknown) => Boolean(value) && value !== 'undefined'

/** Does what a scanned code asks for: a badge to claim, a sign-in on a terminal, an upload. */
export function useScanDispatch(claimBadge: (code: string) => void) {
  const { user } = useStore()
  const page = usePage()
  const looking = ref(false)

  async function openUpload(voucherNo?: string) {
    if (!checkPerm('scanUpload')) {
      return showToast({ title: '此账号在该机构无上传附件的权限' })
    }
    looking.value = true
    try {
      const { data } = await service.UploadFuelrunApi.getQrCodeParam({ voucherNo })
      const params: UploadParams = JSON.parse(data)
      const { orgCode, url } = params.extend
      if (isSame(orgCode, user.info.orgCode)) {
        const query = { result: JSON.stringify({ ...params, voucherNo }) }
        router.push({ path: url, query, by: page })
      } else showToast({ title: '当前登录机构与需上传附件的机构不一致' })
    } catch (error) {
      announceFailure(error, '', '二维码信息读取失败')
    } finally {
      looking.value = false
    }
  }

  function dispatch(text: string) {
    if (isPaymentCode(text)) return claimBadge(text)
    const code = parseCode(text)
    if (code?.type === 'scanUpload') return void openUpload(code.qrCode)
    if (code && [code.qrCodeId, code.client_code, code.expire].every(isGiven)) {
      return scannedLogin.open('/pages/home/scanResult/index', code)
    }
    showToast({ title: '请扫描正确的二维码' })
  }

  return { looking, dispatch }
}
