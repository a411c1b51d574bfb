import { ref } from 'vue'
import {
  chooseImages,
  chooseVideo,
  compressImages,
  previewImages,
  videoSeconds,
  type ImageChoice,
} from '@/platform/camera'
import { showToast } from '@/platform/dialogs'
import { Failure } from '@/platform/errors'
import { fileAddress } from '@/platform/files'
import { usePageView, type PageView } from '../page-view'

/**
 * Lets the user take or choose photos, and makes them smaller. That lasts a second or two: behind the
 * page's mask, so that whatever is tapped next finds them in their place.
 */
export function usePhotoChoice() {
  const { showLoading, hideLoading } = usePageView()

  return async (choice: ImageChoice, ...mask: Parameters<PageView['showLoading']>) => {
    const photos = await chooseImages(choice)
    if (!photos.length) return photos
    showLoading(...mask)
    return compressImages(photos).finally(hideLoading)
  }
}

/** The same for a video. How long it is takes a moment to find out, too. */
export function useVideoChoice(maxSeconds: number) {
  const { showLoading, hideLoading } = usePageView()

  return async () => {
    const video = await chooseVideo()
    if (!video) return undefined
    showLoading()
    const seconds = await videoSeconds(video.path).finally(hideLoading)
    if (seconds < maxSeconds + 1) return video
    showToast({ title: `视频时长不能超过${maxSeconds}秒` })
    return undefined
  }
}

/** Shows pictures over the whole screen, once all of them are there. */
export function usePicturePreview() {
  const view = usePageView()
  const previewing = ref(false)

  /** Begins with the picture at `index`; leaves out those that have no path. */
  async function preview(pictures: { path: string }[], index: number) {
    previewing.value = true
    try {
      const shown = pictures.filter(({ path }) => path)
      const first = shown.indexOf(pictures[index]!)
      if (first < 0) throw new Failure('图片无法读取')
      const addresses = await Promise.all(shown.map(({ path }) => fileAddress(path)))
      await Promise.all(addresses.map(loadPicture))
      void previewImages(addresses, first)
    } catch {
      view.fail('图片预览失败')
    } finally {
      previewing.value = false
    }
  }

  return { previewing, preview }
}

function loadPicture(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const picture = new Image()
    picture.onload = () => resolve()
    picture.onerror = () => reject(new Failure('图片无法读取'))
    picture.src = address
  })
}
