import { showModal } from './dialogs'
import { phone } from './phone'
import { inPhone } from './system'
import { Failure } from './errors'

/** A file on the phone. Temporary paths end with the app, kept ones ("_doc/…") survive it. */
export interface LocalFile {
  path: string
  name: string
  type: string
  size: number
}

const temporary = new Map<string, File>()
const shown = new Map<string, string>()

export function temporaryFile(content: Blob, name: string): LocalFile {
  const file = content instanceof File ? content : new File([content], name, { type: content.type })
  const path = URL.createObjectURL(file)
  temporary.set(path, file)
  return describe(path, file)
}

/** Opens any local path, a data URL or one of the app's own resources. */
export async function openFile(path: string): Promise<File> {
  const known = temporary.get(path)
  if (known) return known
  if (isKept(path)) return openKept(path)
  if (path.startsWith('data:')) return decodeDataUrl(path)
  const response = await fetch(path.replace(/^(_www)?\/?/, path.includes(':') ? '$&' : '/'))
  if (!response.ok) throw new Failure('文件不存在')
  return new File([await response.blob()], nameOf(path), {
    type: response.headers.get('content-type') ?? '',
  })
}

export async function readDataUrl(path: string): Promise<string> {
  return toDataUrl(await openFile(path))
}

export function toDataUrl(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(new Failure('文件读取失败'))
    reader.readAsDataURL(content)
  })
}

/** Keeps a copy of the file; its new path survives a restart. */
export async function keepFile(path: string): Promise<string> {
  const file = await openFile(path)
  const kept = `_doc/${Date.now()}${Math.random().toString(36).slice(2, 8)}_${file.name}`
  await writeFile(kept, file)
  return kept
}

/** Writes a kept file under a path such as "_doc/a.jpg" or "_downloads/a.zip". */
export async function writeFile(path: string, content: Blob): Promise<void> {
  forgetShown(path)
  const file = new File([content], nameOf(path), { type: content.type })
  await inStore('readwrite', (store) => store.put(file, path))
}

/** Whether a kept file is still there. */
export async function hasFile(path: string): Promise<boolean> {
  return (await inStore('readonly', (store) => store.count(path))) > 0
}

export async function removeFile(path: string): Promise<void> {
  forgetShown(path)
  await inStore('readwrite', (store) => store.delete(path))
}

/** The address under which a picture or video element can show the path. */
export async function fileAddress(path: string): Promise<string> {
  if (!isKept(path)) return path
  const address = shown.get(path) ?? URL.createObjectURL(await openKept(path))
  shown.set(path, address)
  return address
}

export interface FileChoice {
  /** Types as in "image/*" or ".pdf", separated by commas. */
  accept?: string
  count?: number
  /** Takes it from the camera. */
  capture?: boolean
}

/** Answers nothing when the user cancels. */
export function chooseFiles({ accept = '', count = 1, capture }: FileChoice): Promise<LocalFile[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = accept
    input.multiple = count > 1
    if (capture) input.capture = 'environment'
    input.hidden = true
    input.oncancel = input.onchange = () => {
      input.remove()
      const chosen = [...(input.files ?? [])].slice(0, count)
      resolve(chosen.map((file) => temporaryFile(file, file.name)))
    }
    // Outside the page an iPhone forgets the field while the user chooses.
    document.body.append(input)
    input.click()
  })
}

/** What a browser shows by the ending of the name; nothing among it can run. */
const shownTypes: Partial<Record<string, string>> = {
  pdf: 'application/pdf',
  txt: 'text/plain;charset=utf-8',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  bmp: 'image/bmp',
  webp: 'image/webp',
  mp4: 'video/mp4',
  webm: 'video/webm',
  mov: 'video/quicktime',
}

/** Shows a document with whatever the phone has for its kind. A browser saves what it may not show. */
export async function openDocument(content: Blob, name: string): Promise<void> {
  if (inPhone) return phone.openDocument({ name, base64: await toBase64(content) })
  const type = shownTypes[name.split('.').pop()!.toLowerCase()]
  if (!type) return saveFile(content, name)
  const address = URL.createObjectURL(new Blob([content], { type }))
  if (!window.open(address, '_blank')) void openByTap(address)
}

/** Browsers open a window only right after a tap; on an iPhone the download took too long for that. */
async function openByTap(address: string) {
  const asked = { content: '文件已下载', confirmText: '打开' }
  if (await showModal(asked)) window.open(address, '_blank')
}

/** Hands a file to the browser's downloads. */
export function saveFile(content: Blob, name: string): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(content)
  link.download = name
  link.click()
}

export async function toBase64(content: Blob): Promise<string> {
  const url = await toDataUrl(content)
  return url.slice(url.indexOf(',') + 1)
}

export async function zip(files: File[]): Promise<Blob> {
  const { zipSync } = await import('fflate')
  const entries = files.map(async (file) => [file.name, new Uint8Array(await file.arrayBuffer())])
  return new Blob([zipSync(Object.fromEntries(await Promise.all(entries)))], {
    type: 'application/zip',
  })
}

export async function unzip(archive: Blob): Promise<File[]> {
  const { unzipSync } = await import('fflate')
  const entries = unzipSync(new Uint8Array(await archive.arrayBuffer()))
  return Object.entries(entries).map(
    ([name, bytes]) => new File([bytes as Uint8Array<ArrayBuffer>], name),
  )
}

function describe(path: string, { name, type, size }: File): LocalFile {
  return { path, name, type, size }
}

function nameOf(path: string): string {
  return path.split(/[?#]/)[0]!.split('/').pop()!
}

function decodeDataUrl(url: string): File {
  const [head, body] = [url.slice(5, url.indexOf(',')), url.slice(url.indexOf(',') + 1)]
  const type = head.split(';')[0]!
  const text = head.endsWith(';base64') ? atob(body) : decodeURIComponent(body)
  const bytes = Uint8Array.from(text, (character) => character.charCodeAt(0))
  return new File([bytes], `${Date.now()}.${type.split('/')[1] ?? 'bin'}`, { type })
}

function isKept(path: string): boolean {
  return /^_(doc|documents|downloads)\//.test(path)
}

async function openKept(path: string): Promise<File> {
  const file = await inStore<File | undefined>('readonly', (store) => store.get(path))
  if (!file) throw new Failure('文件不存在')
  return file
}

function forgetShown(path: string) {
  const address = shown.get(path)
  if (address) URL.revokeObjectURL(address)
  shown.delete(path)
}

let opened: Promise<IDBDatabase> | undefined

function openStore(): Promise<IDBDatabase> {
  return (opened ??= new Promise((resolve, reject) => {
    const request = indexedDB.open('files', 1)
    request.onupgradeneeded = () => request.result.createObjectStore('files')
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => {
      opened = undefined
      reject(new Failure('无法使用手机存储'))
    }
  }))
}

async function inStore<T>(
  mode: IDBTransactionMode,
  act: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const transaction = (await openStore()).transaction('files', mode)
  return new Promise((resolve, reject) => {
    const request = act(transaction.objectStore('files'))
    transaction.oncomplete = () => resolve(request.result)
    transaction.onabort = () => reject(new Failure('手机存储空间不足，文件未能保存'))
  })
}
