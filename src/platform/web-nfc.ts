/*
 * Reads and writes tags through the browser's NDEFReader behind the same interface as the phone's
 * plugin. Listening only stores the callback; expectTag starts the scan, after which each tag is
 * converted and handed to the callback stored at that moment. Writing uses the reader that
 * expectTag left, so that must have succeeded before.
 */
import { Failure } from './errors'
import type { NfcPlugin, NfcTag } from './nfc'

interface TagRecord {
  recordType: string
  encoding?: string
  lang?: string
  data?: DataView
}

/** How Android's browsers reach tags. */
interface TagReader {
  onreading: (event: { serialNumber: string; message: { records: TagRecord[] } }) => void
  scan(): Promise<void>
  write(message: {
    records: { recordType: string; mediaType: string; data: BufferSource }[]
  }): Promise<void>
}

/**
 * Looked up at each call, so a browser without it only yields undefined.
 */
const Reader = () => (globalThis as { NDEFReader?: new () => TagReader }).NDEFReader

let reader: TagReader | undefined
/**
 * There is one listener: a later one replaces it.
 */
let heard: (tag: NfcTag) => void = () => {}

/** The whole payload, as the phone's own plugin gives it: texts begin with their language. */
function payload({ recordType, encoding, lang = '', data }: TagRecord): string {
  // Without an encoding the bytes are read as UTF-8.
  const text = new TextDecoder(encoding).decode(data)
  return recordType === 'text' ? String.fromCharCode(lang.length) + lang + text : text
}

/** Tags in a browser that can read them itself. */
export const webNfc: NfcPlugin = {
  state: async () => ({ state: Reader() ? 'on' : 'missing' }),

  listen: async (_, found) => void (heard = found),

  async expectTag() {
    if (reader) return
    const started = new (Reader()!)()
    started.onreading = ({ serialNumber, message }) =>
      heard({
        id: serialNumber.replaceAll(':', '').toUpperCase(),
        records: message.records.map(payload),
      })
    await started.scan().catch(() => {
      throw new Failure('请检查设备是否支持并开启 NFC 功能！')
    })
    // Kept only once the scan runs, so a refused one can be tried again.
    reader = started
  },

  async write({ type, text }) {
    const data = new TextEncoder().encode(text)
    await reader!.write({ records: [{ recordType: 'mime', mediaType: type, data }] })
    return { result: 'written' }
  },
}
