import { announceFailure } from '@/context'
import { usePhotoChoice } from '@/context/stored-files'
import type { MediaSource } from '@/platform/camera'
import { showModal } from '@/platform/dialogs'
import type { LocalFile } from '@/platform/files'
import { Refusal } from '@/request/errors'
import { useMasked } from './masked'

/** A picture on the screen and the name that its back end knows it by. */
export interface Photo {
  key: string
  src: string
}

export interface PhotoPick<P extends Photo> {
  /** Gives one photo to its back end. */
  store: (file: LocalFile) => Promise<P>
  sources?: MediaSource[]
  /** The most photos of one pick. */
  count?: number
  /** Asked before each pick, for permissions. */
  allowed?: () => Promise<boolean>
  /** One failure keeps the whole pick out. */
  together?: boolean
  /** Tells the user in place of the usual message. */
  failed?: (error: unknown) => void
}

/** Takes photos and stores them; answers those that are stored, in the order of the pick. */
export function usePhotoPick<P extends Photo>(options: PhotoPick<P>) {
  const choose = usePhotoChoice()
  const masked = useMasked()

  return async function pick(room = Infinity): Promise<P[]> {
    const {
      store,
      sources = ['camera'],
      count = 5,
      allowed,
      together,
      failed = tellFailedUpload,
    } = options
    if (allowed && !(await allowed())) return []
    const files = await choose({ count: Math.min(count, room), sources }, '上传中...', 'spin')
    if (!files.length) return []

    const storeAll = () => Promise.allSettled(files.map(async (file) => store(file)))
    const results = await masked(storeAll, '上传中...', 'spin')

    const failure = results.find(({ status }) => status === 'rejected')
    if (failure) failed((failure as PromiseRejectedResult).reason)
    if (failure && together) return []
    return results.flatMap((result) => (result.status === 'fulfilled' ? result.value : []))
  }
}

/** A back end that refuses a file may say why; all else is a file that couldn't be read or sent. */
export function tellFailedUpload(error: unknown) {
  if (error instanceof Refusal && error.message) announceFailure(error)
  else void showModal({ content: '附件上传失败！', showCancel: false })
}
