/*
 * Gets pictures and videos from the user, shrinks and measures them, shows them and saves them to
 * the album. Files travel as local paths: choosing yields them, and the other functions open them
 * again through `openFile`. Compressing and measuring both decode through `readPicture`, but only
 * measuring passes its failure on to the caller.
 */
import { showActionSheet } from './dialogs'
import { openLayer } from './dialogs/layers'
import { chooseFiles, openFile, saveFile, temporaryFile, toBase64, type LocalFile } from './files'
import { phone } from './phone'
import { inPhone, isAndroid } from './system'
import { Failure } from './errors'

export type MediaSource = 'album' | 'camera'

export interface ImageInfo extends LocalFile {
  width: number
  height: number
}

export interface ImageChoice {
  count?: number
  sources?: MediaSource[]
}

/** Answers nothing when the user cancels. */
export async function chooseImages(choice: ImageChoice): Promise<LocalFile[]> {
  const { count = 9, sources = ['album', 'camera'] } = choice
  const capture = await asksForCamera(sources, '拍照')
  // Only undefined means cancelled; false means the album, so a plain falsy check would end that
  // choice too.
  if (capture === undefined) return []
  return chooseFiles({ accept: 'image/*', count: capture ? 1 : count, capture })
}

/** One after the other: each needs its whole picture in memory. */
export async function compressImages(files: LocalFile[]): Promise<LocalFile[]> {
  const smaller: LocalFile[] = []
  for (const { path } of files) smaller.push(await compressImage(path))
  return smaller
}

/** Answers nothing when the user cancels. */
export async function chooseVideo(): Promise<LocalFile | undefined> {
  const capture = await asksForCamera(['album', 'camera'], '拍摄')
  if (capture === undefined) return undefined
  const [video] = await chooseFiles({ accept: 'video/*', capture })
  return video
}

/** Android's file chooser leaves the camera out unless it is asked for the camera alone. */
async function asksForCamera(sources: MediaSource[], name: string): Promise<boolean | undefined> {
  // No question is needed here, and the first source decides: album before camera gives false, so
  // the chooser opens without asking for the camera.
  if (sources.length < 2 || !inPhone || !isAndroid) return sources[0] === 'camera'
  const chosen = await showActionSheet({ items: [name, '从手机相册选择'] })
  // The sheet answers -1 when dismissed, 0 for the camera and 1 for the album.
  return chosen < 0 ? undefined : chosen === 0
}

export async function videoSeconds(path: string): Promise<number> {
  const video = document.createElement('video')
  video.preload = 'metadata'
  video.src = path
  return new Promise((resolve) => {
    video.onloadedmetadata = () => resolve(video.duration)
    // A video that can't be read counts as 0 seconds; the promise never rejects.
    video.onerror = () => resolve(0)
  })
}

export async function imageInfo(path: string): Promise<ImageInfo> {
  const file = await openFile(path)
  const picture = await readPicture(file)
  // Read before closing, since a closed bitmap reports a size of 0.
  const { width, height } = picture
  picture.close()
  return { path, name: file.name, type: file.type, size: file.size, width, height }
}

/** Makes a JPEG file whose longer side stays within five megapixels. What can't be read stays. */
async function compressImage(path: string, quality = 0.8): Promise<LocalFile> {
  const file = await openFile(path)
  const unchanged = { path, name: file.name, type: file.type, size: file.size }
  const picture = await readPicture(file).catch(() => undefined)
  if (!picture) return unchanged
  // A 4000 × 3000 picture gets the scale 0.648 and becomes 2592 × 1944; the cap of 1 keeps small
  // ones from growing.
  const scale = Math.min(1, 2592 / Math.max(picture.width, picture.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.width * scale)
  canvas.height = Math.round(picture.height * scale)
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height)
  picture.close()
  const smaller = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  )
  // The browser gives null when it can't encode, and a picture already well packed may come out
  // larger.
  if (!smaller || smaller.size >= file.size) return unchanged
  return temporaryFile(smaller, file.name.replace(/(\.\w+)?$/, '.jpg'))
}

async function readPicture(file: File): Promise<ImageBitmap> {
  try {
    return await createImageBitmap(file)
  } catch {
    throw new Failure('图片无法读取')
  }
}

let previewing = false

/** Shows pictures over the whole screen, one beside the other. Two quick taps open them once. */
export async function previewImages(images: string[], current = 0): Promise<void> {
  if (previewing) return
  // Set before the first await, so that a second tap is turned away while the component still
  // loads.
  previewing = true
  try {
    const { default: ImagePreview } = await import('./image-preview.vue')
    await openLayer(ImagePreview, { images, current })
  } finally {
    previewing = false
  }
}

export async function saveToAlbum(path: string): Promise<void> {
  const file = await openFile(path)
  // The phone gets the content as base64 text; a browser puts the file among its downloads.
  if (inPhone) return phone.saveToAlbum({ name: file.name, base64: await toBase64(file) })
  saveFile(file, file.name)
}
