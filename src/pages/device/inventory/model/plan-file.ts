import { buildBucketName, fileUrl } from '@/context/stored-files'
import { Failure } from '@/platform/errors'
import { downloadFile } from '@/platform/http'
import type { InventoryAsset } from './inventory'

/** Fetches the assets of a counting plan; `tell` hears how far it is. */
export async function readPlanFile(
  key: string,
  tell: (text: string) => void,
): Promise<InventoryAsset[]> {
  const url = await fileUrl({ bucket: buildBucketName(), key })
  try {
    const { status, data } = await downloadFile(url, {
      onProgress: (percent) => tell(`下载进度：${percent}%`),
    })
    if (status !== 200) throw new Failure('文件下载失败')
    tell('文件读取中...')
    const assets = JSON.parse(await data.text())
    if (!Array.isArray(assets)) throw new SyntaxError()
    return assets
  } catch (error) {
    throw new Failure(error instanceof SyntaxError ? '盘点文件无法读取' : (error as Error).message)
  }
}
