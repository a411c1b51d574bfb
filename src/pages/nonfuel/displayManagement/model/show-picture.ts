import { previewImages } from '@/platform/camera'
import { Failure } from '@/platform/errors'
import { service } from '@/service'
import { useMasked } from '@/ui/patterns/masked'

/** Shows a picture of the display back end over the whole screen. */
export function useStoredPicture() {
  const masked = useMasked()

  return async (objectKey: string) => {
    const { data } = await masked(() => service.obs.getFileByBase64({ objectKey }))
    if (!data) throw new Failure('图片无法读取')
    void previewImages([data])
  }
}
