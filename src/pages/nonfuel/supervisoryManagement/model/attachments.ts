import { buildBucketName, fileUrl } from '@/context/stored-files'
import { openFile, toBase64, type LocalFile } from '@/platform/files'
import { service } from '@/service'
import type {
  PictureRecord,
  VideoRecord,
} from '@/service/dryopapi/supervisoryManagement/visits.types'
import type { Photo } from '@/ui/patterns/photo-pick'

/** A stored photo with what a picture element shows of it. */
export type Picture = Photo & PictureRecord

export interface Video extends VideoRecord {
  /** The key of a new video, the address of one that came with a record. */
  urls: string
  name: string
}

async function upload(file: LocalFile): Promise<string> {
  const base64 = await toBase64(await openFile(file.path))
  const type = file.type.split('/')[1]
  return (await service.dryopapi.uploadNew({ type, base64 })).data
}

/** What a picture element can show of a stored photo. */
export const readPicture = async (key: string) => (await service.dryopapi.signature(key)).data

export async function storePicture(file: LocalFile): Promise<Picture> {
  const key = await upload(file)
  return { key, src: await readPicture(key), pic: key, picThumb: key }
}

/** The photos of a record, in its order. One that can't be read now keeps its place. */
export const loadPictures = (records: { pic: string }[] = []): Promise<Picture[]> =>
  Promise.all(
    records.map(async (record) => ({
      picThumb: record.pic,
      ...record,
      key: record.pic,
      src: await readPicture(record.pic).catch(() => ''),
    })),
  )

/** Photos to look at, without those that can't be read now. */
export async function loadReadable(keys: string[] = []): Promise<Picture[]> {
  const found = await loadPictures(keys.map((pic) => ({ pic })))
  return found.filter(({ src }) => src)
}

/** The photos as a record holds them. */
export const toRecords = (pictures: Picture[]): PictureRecord[] =>
  pictures.map(({ key: _key, src: _src, ...record }) => record)

const videoName = (name?: string) => name || '视频文件'

export async function storeVideo(file: LocalFile): Promise<Video> {
  const key = await upload(file)
  return { url: key, urls: key, name: videoName(file.name) }
}

/** The videos of a record, with addresses for a while. */
export const loadVideos = (records: VideoRecord[] = []): Promise<Video[]> =>
  Promise.all(
    records.map(async ({ url, name }) => ({
      url,
      urls: await fileUrl({ bucket: buildBucketName('noil-supopsrv'), key: url }).catch(() => ''),
      name: videoName(name),
    })),
  )
