import { getDocument, GlobalWorkerOptions } from 'pdfjs-dist/legacy/build/pdf.mjs'
import worker from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?url'
import { downloadFile } from '@/platform/http'

GlobalWorkerOptions.workerSrc = worker

/** Character tables of Chinese fonts that a file names but doesn't hold, and decoders of scans. */
const parts = import.meta.glob<string>(
  [
    '/node_modules/pdfjs-dist/cmaps/{Adobe-GB1,GB,UniGB}*.bcmap',
    '/node_modules/pdfjs-dist/wasm/{openjpeg,jbig2}.wasm',
  ],
  { query: '?url', import: 'default', eager: true },
)

class PartLoader {
  async fetch({ filename }: { filename: string }) {
    const [, address] = Object.entries(parts).find(([path]) => path.endsWith(`/${filename}`)) ?? []
    if (!address) throw new Error(`No ${filename}`)
    const { data } = await downloadFile(address)
    return new Uint8Array(await data.arrayBuffer())
  }
}

export type PdfFile = Awaited<ReturnType<typeof openPdf>>

/** `onProgress` hears which share of the file has arrived. Nothing is left of it after `closed`. */
export async function openPdf(
  url: string,
  closed: AbortSignal,
  onProgress: (share: number) => void,
) {
  closed.throwIfAborted()
  const opening = getDocument({
    url,
    BinaryDataFactory: PartLoader,
    useWorkerFetch: false,
    isEvalSupported: false,
  })
  closed.addEventListener('abort', () => void opening.destroy())
  opening.onProgress = ({ loaded, total }: { loaded: number; total: number }) =>
    onProgress(total ? loaded / total : 0)
  const file = await opening.promise

  return {
    pages: file.numPages,

    /** Makes the canvas as wide as told, and as high as the page is then. */
    async draw(number: number, canvas: HTMLCanvasElement, width: number) {
      const page = await file.getPage(number)
      const whole = page.getViewport({ scale: 1 })
      const viewport = page.getViewport({ scale: width / whole.width })
      canvas.width = viewport.width
      canvas.height = viewport.height
      await page.render({ canvas, viewport }).promise
    },
  }
}
