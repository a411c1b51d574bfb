import { inSession } from '@/app/session'
import { appConfig } from '@/config/app-config'
import { settings } from '@/config/settings'
import { Failure } from '@/platform/errors'
import { openDocument, openFile, toDataUrl, type LocalFile } from '@/platform/files'
import { downloadFile, putFile } from '@/platform/http'
import { service } from '@/service/at-start'
import { createUuid } from '@/utils/random'
import { buildBucketName, parseReference, type StoredFile } from './references'

/** Where new files go. */
export interface StoragePlace {
  bucket: string
  /**
   * Everything before a new key's own identifier. New places end with "/rovavEri/": by that the app
   * knows its uploads, and shows them also when their addresses have run out.
   */
  folder: string
}

/** The address from which a stored file can be fetched for a while. */
export async function fileUrl(file: StoredFile | string): Promise<string> {
  const { bucket, key } = typeof file === 'string' ? parseReference(file) : file
  const path = await service.obsOPs.getDownloadUrl({ bucketName: bucket, objectKey: key })
  return (appConfig.host || settings.fileHost) + path
}

/** What a picture element can show of a stored picture, or a video element of a video. */
export async function pictureSource(
  file: StoredFile,
  type = pictureType(file.key),
): Promise<string> {
  const url = await fileUrl(file)
  // The app's own uploads are read at once, as their addresses soon run out.
  if (!url.includes('rovavEri/')) return url
  const content = await download(url)
  return toDataUrl(content.slice(0, content.size, type))
}

/** The same for what stations have stored, which records name by its key alone. */
export const stationPicture = (key: string) =>
  pictureSource({ bucket: buildBucketName('bc-stationop'), key })

/** Shows an attachment, or saves it where its kind isn't shown. Its own address is never opened. */
export async function openStoredFile(file: StoredFile, name = nameIn(file.key)): Promise<void> {
  await openDocument(await download(await fileUrl(file)), name)
}

const nameIn = (key: string) => key.split('/').pop()!

/** Answers the key under which the file lies now. */
export async function storeFile(file: File, { bucket, folder }: StoragePlace): Promise<string> {
  const contentType = file.type || 'application/octet-stream'
  // Records join keys with these signs.
  const key = folder + createUuid() + file.name.replace(/[;,]/g, '_')
  const path = await service.obsOPs.getUploadUrl({
    contentType,
    bucketName: bucket,
    objectKey: key,
  })
  const { status } = await inSession(() => putFile(appConfig.host + path, file, contentType))
  if (!isSuccess(status)) throw new Failure('文件上传失败')
  return key
}

/** In bytes; the usual limit. */
export const largestUpload = 10 * 1024 * 1024

/** Stores the photos of a form as soon as they are taken. */
export const photoStore =
  (place: StoragePlace, largest = largestUpload) =>
  async ({ path, size }: LocalFile) => {
    if (size > largest) throw new Failure('图片过大，请重新选择上传')
    return { key: await storeFile(await openFile(path), place), src: path }
  }

async function download(url: string): Promise<Blob> {
  const { status, data } = await inSession(() => downloadFile(url))
  if (!isSuccess(status)) throw new Failure('文件下载失败')
  return data
}

const isSuccess = (status: number) => status >= 200 && status < 300

function pictureType(key: string) {
  const ending = key.split('.').pop()!
  return ['png', 'gif'].includes(ending) ? `image/${ending}` : 'image/jpeg'
}
