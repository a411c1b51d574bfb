import { showToast } from '@/platform/dialogs'
import { failureText } from '@/platform/errors'
import {
  expectNfcTag,
  nfcState,
  onNfcTag,
  writeNfcTag,
  type NfcTag,
  type NfcWriteResult,
} from '@/platform/nfc'
import { onLoad, onUnload } from '@/platform/pages'

export interface AreaTag {
  /** The tag's own identifier. */
  id: string
  /** The text written to it. */
  msg: string
}

/** Stands before every text, so that other readers take it for an English one. */
const head = '#en'

const say = (title: string) => showToast({ title })

const outcomes: Record<NfcWriteResult, string> = {
  written: '写入数据成功！',
  formatted: '格式化tag并且写入message',
  readOnly: 'tag不允许写入！',
  tooSmall: '文件大小超出容量！',
  notSupported: 'Tag不支持NDEF',
  formatFailed: '格式化tag失败.',
}

/**
 * Reads and writes the tags of inspection areas. Only a tag that was asked for does anything; `found`
 * answers what there is to say about it.
 */
export function useAreaTags(found: (tag: AreaTag) => string | void) {
  let isWanted = false
  let toWrite: string | undefined

  async function write(text: string) {
    say('请勿移开标签 正在写入...')
    say(
      await writeNfcTag('text/plain', head + text).then(
        (result) => outcomes[result],
        () => '写入失败',
      ),
    )
  }

  function read({ id, records: [payload] }: NfcTag) {
    say(payload === undefined ? '没有读取到数据' : '请勿移开标签正在读取数据')
    const remark = found({ id, msg: payload?.slice(head.length) ?? '' })
    if (remark) say(remark)
  }

  function take(tag: NfcTag) {
    if (toWrite !== undefined) {
      void write(toWrite)
      toWrite = undefined
    } else if (isWanted) {
      isWanted = false
      read(tag)
    }
  }

  onLoad(async () => {
    const state = await nfcState().catch(() => undefined)
    if (state === 'missing') say('设备不支持NFC！')
    if (state === 'off') say('请在系统设置中先启用NFC功能！')
  })

  const listening = onNfcTag(take).catch(() => () => {})
  onUnload(() => void listening.then((stop) => stop()))

  async function ask(): Promise<boolean> {
    const ready = (await nfcState().catch(() => undefined)) === 'on'
    say(ready ? '请将NFC标签靠近！' : '请检查设备是否支持并开启 NFC 功能！')
    return ready
  }

  const expectTag = (example?: string) =>
    expectNfcTag(example).catch((error) => say(failureText(error)))

  return {
    /** `example`: a text that would be right. */
    async readTag(example?: string) {
      isWanted = await ask()
      if (isWanted) await expectTag(example && head + example)
    },
    async writeTag(text: string) {
      if (!(await ask())) return
      toWrite = text
      await expectTag()
    },
  }
}
