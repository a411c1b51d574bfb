import { TooLate } from '@/platform/errors'
import { openFile, type LocalFile } from '@/platform/files'
import { largestUpload, pictureSource, storeFile, type StoragePlace } from './object-storage'

export const uploadStates = { stored: 0, waiting: 1, tooLarge: 2, failed: 3 } as const

/** An attachment on its way into the object storage, or from there. */
export interface ObsUploadItem {
  /** What a picture element shows; empty when a stored picture can't be read now. */
  path: string
  /** The object key, once the file is stored. */
  obskey?: string
  /** One of `uploadStates`; absent until the first upload. */
  uploadFlag?: number
  name?: string
  size?: number
  files?: LocalFile
}

export const hasRefused = (items: ObsUploadItem[]) =>
  items.some(({ uploadFlag = uploadStates.waiting }) => uploadFlag >= uploadStates.tooLarge)

/** Every key gives an item, also one whose picture can't be read. Videos need their type named. */
export function loadStoredItems(
  bucket: string,
  keys: string[],
  type?: string,
): Promise<ObsUploadItem[]> {
  return Promise.all(
    keys.map(async (key) => ({
      path: await pictureSource({ bucket, key }, type).catch(() => ''),
      obskey: key,
      uploadFlag: uploadStates.stored,
    })),
  )
}

/** Sends what isn't stored yet, all at once, and marks each item with what became of it. */
export async function uploadItems(
  items: ObsUploadItem[],
  place: StoragePlace,
  largest = largestUpload,
): Promise<void> {
  const unsent = items.filter(({ obskey }) => !obskey)
  for (const item of unsent) {
    item.uploadFlag = item.size! > largest ? uploadStates.tooLarge : uploadStates.waiting
  }
  const sendable = unsent.filter(({ uploadFlag }) => uploadFlag === uploadStates.waiting)
  await Promise.all(sendable.map((item) => upload(item, place)))
}

async function upload(item: ObsUploadItem, place: StoragePlace) {
  try {
    const file = await openFile(item.path)
    item.obskey = await storeFile(file, place)
    item.name = file.name
    item.uploadFlag = uploadStates.stored
  } catch (error) {
    if (error instanceof TooLate) throw error
    console.warn('upload', error)
    item.uploadFlag = uploadStates.failed
  }
}
