import { showToast } from '@/platform/dialogs'
import { useCodeScan } from '@/ui/components/code-scan'

/** Reads the barcode of goods; answers nothing when there is none, and says why. */
export function useBarcodeScan({ missing = '没有识别到条形码' } = {}) {
  const scan = useCodeScan(['barCode', 'qrCode'], missing)

  return async (): Promise<string | undefined> => {
    const code = await scan()
    if (!code) return
    if (/^qr_?code$/i.test(code.scanType)) showToast({ title: '请扫描正确的条形码' })
    else if (!code.result) showToast({ title: '没有识别到条形码' })
    else return code.result
  }
}
