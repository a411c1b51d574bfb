import { settings } from '@/config/settings'
import { Failure } from '@/platform/errors'

/*
 * SM4 (GB/T 32907) in ECB mode with PKCS#7 padding, the ciphertext as hexadecimal text. The tool
 * that publishes the update file has to work the same way.
 */

const loadSm4 = async () => (await import('sm-crypto/src/sm4')).default

export async function sm4Encrypt(text: string, key: string = settings.sm4Key): Promise<string> {
  const bytes = keyBytes(key)
  return (await loadSm4()).encrypt(text, bytes)
}

export async function sm4Decrypt(hex: string, key: string = settings.sm4Key): Promise<string> {
  const bytes = keyBytes(key)
  if (!/^([\da-f]{32})+$/i.test(hex)) throw new Failure('密文无效')
  const text = (await loadSm4()).decrypt(hex, bytes, { output: 'array' })
  return new TextDecoder('utf-8', { fatal: true }).decode(new Uint8Array(text))
}

function keyBytes(key: string): Uint8Array {
  const bytes = new TextEncoder().encode(key)
  if (bytes.length !== 16) throw new Failure('密钥无效，请检查密钥')
  return bytes
}
