import { mayUseAll } from '@/platform/app-permission'
import { showToast } from '@/platform/dialogs'
import { usePageTimer } from '@/platform/pages'
import { scanCode } from '@/platform/scanner'

/** Reads the barcode of goods; answers nothing when there is none, and says why. */
export function useBarcodeScan({ missing = '没有识别到条形码' } = {}) {
  const later = usePageTimer()
  let scanning = false

  return async function scan(): Promise<string | undefined> {
    if (scanning) return
    scanning = true
    if (!(await mayUseAll('camera', 'album'))) {
      later(() => (scanning = false), 100)
      return
    }
    const code = await scanCode(['barCode', 'qrCode']).catch(() => undefined)
    scanning = false
    if (!code) showToast({ title: missing, duration: 3000 })
    else if (/^qr_?code$/i.test(code.scanType)) showToast({ title: '请扫描正确的条形码' })
    else if (!code.result) showToast({ title: '没有识别到条形码' })
    else return code.result
  }
}
