declare module 'sm-crypto/src/sm4' {
  interface Sm4 {
    /** Answers the ciphertext as hexadecimal text. */
    encrypt(text: string | Uint8Array, key: Uint8Array): string
    decrypt(hex: string, key: Uint8Array, options: { output: 'array' }): number[]
  }
  const sm4: Sm4
  export default sm4
}
