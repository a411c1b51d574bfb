import sm4 from 'sm-crypto/src/sm4'
import { expect, test } from 'vitest'
import { sm4Decrypt, sm4Encrypt } from './cipher'

const key = '0123456789abcdef'

test('the cipher is the one of the standard', () => {
  const example = Uint8Array.from('0123456789abcdeffedcba9876543210'.match(/../g)!, (byte) =>
    parseInt(byte, 16),
  )
  expect(sm4.encrypt(example, example).slice(0, 32)).toBe('681edf34d206965e86b3e94f536e4246')
})

test('texts are ciphered as by other tools in ECB mode with PKCS#7 padding', async () => {
  const text = '{"describe":"修复问题😀"}'
  const ciphertext = 'cbdaf0b2e161f29c956eb2886efe65fa8a1bfc5deee55440324162fc8b9e78bd'
  expect(await sm4Encrypt(text, key)).toBe(ciphertext)
  expect(await sm4Decrypt(ciphertext, key)).toBe(text)
})

test('what is no ciphertext under the key is refused', async () => {
  const ciphertext = await sm4Encrypt('abc', key)
  await expect(sm4Decrypt(ciphertext, '密钥')).rejects.toThrow('密钥无效，请检查密钥')
  await expect(sm4Decrypt(ciphertext, 'fedcba9876543210')).rejects.toThrow()
  await expect(sm4Decrypt('abc', key)).rejects.toThrow('密文无效')
})
