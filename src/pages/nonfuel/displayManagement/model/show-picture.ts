import { previewImages } from '@/platform/camera'
import { service } from '@/service'

/** Shows a picture of the display back end over the whole screen. */
export async function showPicture(objectKey: string) {
  const { data } = await service.obs.getFileByBase64({ objectKey })
  void previewImages([data])
}
