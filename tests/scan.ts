/*
 * Reads the QR codes in a picture with zxing-wasm, loading the WebAssembly engine from the
 * installed package on disk; a picture without a code gives an empty list.
 */
import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'

const engine = createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm')

/** The texts of the codes in a picture. */
export async function scan(picture: Uint8Array) {
  const wasmBinary = (await readFile(engine)).buffer as ArrayBuffer
  prepareZXingModule({ overrides: { wasmBinary } })
  return (await readBarcodes(picture, { formats: ['QRCode'] })).map(({ text }) => text)
}
