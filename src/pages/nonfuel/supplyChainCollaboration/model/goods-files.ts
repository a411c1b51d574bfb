import { Failure } from '@/platform/errors'
import { readDataUrl } from '@/platform/files'
import { service } from '@/service'

/** Stores a local file under this name; answers how records name it: folder, "/" and name. */
export async function storeUnderName(path: string, fileSavePath: string, fileName: string) {
  const content = await readDataUrl(path)
  const { msg } = await service.NoilProduct.uploadFiel({ fileName, content, fileSavePath })
  return { stored: `${fileSavePath}/${fileName}`, msg }
}

/** The content of a stored file, as a picture element shows it. */
export async function loadFile(stored: string): Promise<string> {
  const [, fileSavePath, fileName] = /^(.*)\/(.*)$/s.exec(stored) ?? []
  const { data } = await service.NoilProduct.download({ fileSavePath, fileName })
  const content = typeof data === 'object' ? data.content : data
  if (!content) throw new Failure('文件无法读取')
  return content
}
