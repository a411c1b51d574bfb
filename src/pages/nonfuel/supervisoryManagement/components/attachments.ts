import type { RequestError } from '@/config/request'
import { buildBucketName, fileUrl } from '@/context/stored-files'
import { showModal, showToast } from '@/platform/dialogs'
import { openFile, toBase64, type LocalFile } from '@/platform/files'
import { service } from '@/service'
import type { Photo } from '@/ui/patterns/photo-pick'
import { accepted, isRefusal } from './answers'

/** A stored photo in a supervision record. Both fields hold its object key. */
export interface PictureRecord {
  pic: string
  picThumb: string
}

/** A stored photo with what a picture element shows of it. */
export type Picture = Photo & PictureRecord

export interface Video {
  /** The object key. */
  url: string
  /** The key of a new video, the address of one that came with a record. */
  urls: string
  name: string
}

async function storeFile(file: LocalFile): Promise<string> {
  const base64 = await toBase64(await openFile(file.path))
  const type = file.type.split('/')[1]
  return (await accepted(service.dryopapi.uploadNew<string>({ type, base64 }))).data
}

/** What a picture element can show of a stored photo. */
export const pictureSource = async (key: string) =>
  (await accepted(service.dryopapi.signature<string>(key))).data

export async function storePicture(file: LocalFile): Promise<Picture> {
  const key = await storeFile(file)
  return { key, src: await pictureSource(key), pic: key, picThumb: key }
}

/** The photos of a record, in its order. One that can't be read now keeps its place. */
export const loadPictures = (records: { pic: string }[] = []): Promise<Picture[]> =>
  Promise.all(
    records.map(async (record) => ({
      picThumb: record.pic,
      ...record,
      key: record.pic,
      src: await pictureSource(record.pic).catch(() => ''),
    })),
  )

/** The photos as a record holds them. */
export const toRecords = (pictures: Picture[]): PictureRecord[] =>
  pictures.map(({ key: _key, src: _src, ...record }) => record)

const videoName = (name?: string) => name || '视频文件'

export async function storeVideo(file: LocalFile): Promise<Video> {
  const key = await storeFile(file)
  return { url: key, urls: key, name: videoName(file.name) }
}

/** The videos of a record, with addresses for a while. */
export const loadVideos = (records: { url: string; name?: string }[] = []): Promise<Video[]> =>
  Promise.all(
    records.map(async ({ url, name }) => ({
      url,
      urls: await fileUrl({ bucket: buildBucketName('noil-supopsrv'), key: url }).catch(() => ''),
      name: videoName(name),
    })),
  )

export function tellFailedUpload(error: unknown) {
  if (isRefusal(error)) showToast({ title: (error as RequestError).msg })
  else void showModal({ content: '附件上传失败！', showCancel: false })
}
