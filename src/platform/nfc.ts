import { hasPlugin, nativePlugin } from './plugins'
import { inPhone } from './system'
import { webNfc } from './web-nfc'

export interface NfcTag {
  /** The tag's identifier, two hexadecimal digits for each byte. */
  id: string
  /** The payloads of the first message's records as text; none when the tag holds no message. */
  records: string[]
}

export type NfcWriteResult =
  'written' | 'formatted' | 'readOnly' | 'tooSmall' | 'notSupported' | 'formatFailed'

export interface NfcPlugin {
  state(): Promise<{ state: 'missing' | 'off' | 'on' }>
  /** Calls for each tag that is held to the phone while the app is in front. */
  listen(options: object, found: (tag: NfcTag) => void): Promise<unknown>
  /** Writes one record to the tag found last. */
  write(options: { type: string; text: string }): Promise<{ result: NfcWriteResult }>
  /** A browser listens from now on, as it wants a tap first, or shows its simulated tag. */
  expectTag(options?: { example?: string }): Promise<void>
}

const plugin = hasPlugin('Quellin-NFC') ? nativePlugin<NfcPlugin>('Quellin-NFC') : webNfc
const listeners = new Set<(tag: NfcTag) => void>()
let listening: Promise<unknown> | undefined

export async function nfcState(): Promise<'missing' | 'off' | 'on'> {
  return (await plugin.state()).state
}

/** Calls for each tag until the answered function is called. */
export async function onNfcTag(found: (tag: NfcTag) => void): Promise<() => void> {
  listening ??= plugin.listen({}, (tag) => listeners.forEach((call) => call(tag)))
  try {
    await listening
  } catch (error) {
    listening = undefined
    throw error
  }
  listeners.add(found)
  return () => void listeners.delete(found)
}

/**
 * Call it when the user is asked to hold a tag to the phone. A played phone has the example ready, or
 * the tag that it found last.
 */
export async function expectNfcTag(example?: string): Promise<void> {
  if (!inPhone) await plugin.expectTag({ example })
}

/** Replaces what the tag found last holds by one record of the MIME type. */
export async function writeNfcTag(type: string, text: string): Promise<NfcWriteResult> {
  return (await plugin.write({ type, text })).result
}
