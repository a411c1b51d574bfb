import type { ShallowRef } from 'vue'
import { Failure } from '@/platform/errors'
import { openFile, temporaryFile } from '@/platform/files'
import { usePageTimer } from '@/platform/pages'

/** Pixels of a drawing for each rpx of its size: sharp on every phone and in a saved picture. */
export const sharpness = 2

export interface SavedDrawing {
  tempFilePath: string
}

interface Drawing {
  canvas: Readonly<ShallowRef<HTMLCanvasElement | null>>
  delay: number
  /** Loads what the drawing needs and answers how to draw it. */
  prepare: () => Promise<(context: CanvasRenderingContext2D) => void>
  drawn?: () => Promise<void>
  failed: (failure: unknown) => void
}

/** Answers a function that draws again, a moment later. Only the newest drawing is shown. */
export function useDrawing({ canvas, delay, prepare, drawn, failed }: Drawing) {
  const later = usePageTimer()
  let newest = 0

  async function draw(turn: number) {
    try {
      const paint = await prepare()
      if (turn !== newest || !canvas.value) return
      paint(canvas.value.getContext('2d')!)
      await drawn?.()
    } catch (failure) {
      failed(failure)
    }
  }

  return () => {
    const turn = ++newest
    later(() => turn === newest && void draw(turn), delay)
  }
}

export async function loadPicture(address: string): Promise<ImageBitmap> {
  return createImageBitmap(await openFile(address))
}

export async function saveDrawing(
  canvas: HTMLCanvasElement,
  name: string,
  quality?: number,
): Promise<SavedDrawing> {
  const type = name.endsWith('.jpg') ? 'image/jpeg' : 'image/png'
  const content = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!content) throw new Failure('图片生成失败')
  return { tempFilePath: temporaryFile(content, name).path }
}
