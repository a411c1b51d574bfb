import {
  buildBucketName,
  hasRefused,
  uploadItems,
  type ObsUploadItem,
} from '@/context/stored-files'
import { showToast } from '@/platform/dialogs'
import { Failure } from '@/platform/errors'
import { hasFile, removeFile } from '@/platform/files'
import { service } from '@/service'
import { sharedFiles } from '@/ui/patterns/shared-files'
import { loadAll } from './device-pages'

/** Where pictures and videos of device documents are stored. */
export const devicePlace = {
  bucket: buildBucketName('bc-device'),
  folder: 'devicemgt/perm/device/file/',
}

/** The keys of what is filed under a document's code. What others file there meanwhile stays. */
export function filedAttachments(businessCode: string) {
  const filed = sharedFiles(async (known) => {
    const records = await loadAll(service.deviceFile.listAttachs, { businessCode }, 10, known)
    return records.map(({ objectKey }) => readKey(objectKey))
  })
  return {
    read: filed.read,
    save: (keys: string[], removed: string[]) =>
      filed.save(keys, (all) => recordAttachments(businessCode, all, removed)),
  }
}

/** Records hold their keys in double quotes, but for some old ones. */
function readKey(text: string): string {
  try {
    return String(JSON.parse(text))
  } catch {
    return text
  }
}

/** Files exactly these keys under a document's code. */
export async function recordAttachments(
  businessCode: string,
  keys: string[],
  removed: string[] = [],
) {
  await service.deviceFile.deleteAttach(removed)
  return service.deviceFile.saveAttach({
    businessCode,
    datas: keys.map((key) => ({
      objectKey: JSON.stringify(key),
      name: key.split('_').slice(1).join('_'),
    })),
  })
}

/** Sends the pictures of a record that the phone has kept. Those that were sent before stay as they are. */
export async function storePictures(pictures: ObsUploadItem[]): Promise<void> {
  await uploadItems(pictures, devicePlace)
  if (hasRefused(pictures)) throw new Failure('图片上传obs失败')
}

/** Those that are still on the phone: others have left with the record that they were taken for. */
export async function leftOf(pictures: ObsUploadItem[]) {
  const isLeft = await Promise.all(pictures.map(({ path }) => hasFile(path)))
  return pictures.filter((_, index) => isLeft[index])
}

/** Takes a record's pictures off the phone once the back end has it. */
export async function removePictures(pictures: ObsUploadItem[]): Promise<void> {
  for (const { path } of pictures) {
    await removeFile(path).catch(({ message }: Error) => showToast({ title: message }))
  }
}
