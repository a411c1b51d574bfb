import { BarcodeDetector, prepareZXingModule, type BarcodeFormat } from 'barcode-detector/ponyfill'
import engine from 'zxing-wasm/reader/zxing_reader.wasm?url'
import type { CodeKind, ScanResult } from '.'

prepareZXingModule({ overrides: { locateFile: () => engine } })

const formats: Record<CodeKind, BarcodeFormat[]> = {
  qrCode: ['qr_code'],
  datamatrix: ['data_matrix'],
  barCode: [
    'ean_13',
    'ean_8',
    'upc_a',
    'upc_e',
    'code_128',
    'code_39',
    'code_93',
    'itf',
    'codabar',
  ],
}

/** Answers a function that looks for a code in a picture. */
export function codeReader(kinds: CodeKind[]) {
  const detector = new BarcodeDetector({ formats: kinds.flatMap((kind) => formats[kind]) })
  return async (picture: ImageBitmapSource): Promise<ScanResult | undefined> => {
    const [code] = await detector.detect(picture)
    return code && { result: code.rawValue, scanType: code.format.toUpperCase() }
  }
}
