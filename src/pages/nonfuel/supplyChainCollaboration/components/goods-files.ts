import { readDataUrl } from '@/platform/files'
import { service } from '@/service'
import { done } from './done'

/** Stores a local file under a name of its own; answers how records name it: folder, "/" and name. */
export async function storeFile(path: string, fileSavePath: string, fileName: string) {
  const content = await readDataUrl(path)
  const { msg } = await done(service.NoilProduct.uploadFiel({ fileName, content, fileSavePath }))
  return { stored: `${fileSavePath}/${fileName}`, msg }
}

/** The content of a stored file, as a picture element shows it. */
export async function loadFile(stored: string): Promise<string> {
  const [, fileSavePath, fileName] = /^(.*)\/(.*)$/s.exec(stored) ?? []
  return (await done(service.NoilProduct.download<string>({ fileSavePath, fileName }))).data
}
