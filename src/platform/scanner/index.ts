import { openLayer } from '../dialogs/layers'
import { loadSimulatedPhone, playsPhone } from '../system'
import { Failure } from '../errors'

export type CodeKind = 'qrCode' | 'datamatrix' | 'barCode'

export interface ScanResult {
  /** The text that the code holds. */
  result: string
  /** The code's own kind, such as "QR_CODE", "DATA_MATRIX" or "EAN_13". */
  scanType: string
}

/**
 * Reads one code of the given kinds. Answers nothing when the user cancels. A played phone has the
 * example ready.
 */
export async function scanCode(
  kinds: CodeKind[] = ['qrCode', 'datamatrix', 'barCode'],
  example = kinds[0] === 'barCode' ? '6901234567892' : 'https://example.com',
): Promise<ScanResult | undefined> {
  const camera = await openCamera().catch(({ name }: Error) => {
    if (!playsPhone) throw new Failure(faults[name] ?? '无法打开相机')
  })
  if (!camera) return readSimulatedCode(example)
  try {
    const { default: Scanner } = await import('./code-scanner.vue')
    return await openLayer<ScanResult>(Scanner, { camera, kinds })
  } finally {
    camera.getTracks().forEach((track) => track.stop())
  }
}

/** By the browser's names. */
const faults: Record<string, string | undefined> = {
  NotAllowedError: '没有相机权限，请在系统设置中开启',
  NotFoundError: '此设备没有相机',
  NotReadableError: '相机正被其他应用使用',
}

async function openCamera(): Promise<MediaStream> {
  const size = { width: { ideal: 1920 }, height: { ideal: 1080 } }
  return navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', ...size } })
}

/** A code's kind can be written before its text, as in "DATA_MATRIX:123". */
async function readSimulatedCode(example: string): Promise<ScanResult | undefined> {
  const { askSimulatedPhone } = await loadSimulatedPhone()
  const answer = await askSimulatedPhone('扫一扫', example)
  if (answer === undefined) return undefined
  const [, kind, text] = /^(QR_CODE|DATA_MATRIX|EAN_13|CODE_128):(.*)$/s.exec(answer) ?? []
  const likelyKind = /^\d{8,14}$/.test(answer) ? 'EAN_13' : 'QR_CODE'
  return { result: text ?? answer, scanType: kind ?? likelyKind }
}
