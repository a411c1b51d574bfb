/*
 * Plays a browser's tag reader to check that tags arrive in the form the phone's plugin gives
 * them, and that scanning starts only once.
 */
import { expect, test, vi } from 'vitest'
import { webNfc } from './web-nfc'

test('a browser’s tags read like those of a phone', async () => {
  const bytes = (text: string) => new DataView(new TextEncoder().encode(text).buffer)
  const reader = { scan: vi.fn(async () => {}), write: vi.fn(), onreading: (_: object) => {} }
  await expect(webNfc.state()).resolves.toEqual({ state: 'missing' })
  vi.stubGlobal('NDEFReader', function () {
    return reader
  })
  const found = vi.fn()
  await webNfc.listen({}, found)
  await webNfc.expectTag()
  await webNfc.expectTag()
  expect(reader.scan).toHaveBeenCalledOnce()

  const records = [
    { recordType: 'mime', data: bytes('#en区域') },
    { recordType: 'text', encoding: 'utf-8', lang: 'en', data: bytes('A1') },
  ]
  reader.onreading({ serialNumber: '04:a2:1f', message: { records } })
  // The id loses its colons and gets capitals; the text record gains the length of en, 2, as a
  // character before it.
  expect(found).toHaveBeenCalledWith({ id: '04A21F', records: ['#en区域', '\u0002enA1'] })
})
