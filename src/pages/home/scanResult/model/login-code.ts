import { defineHandover } from '@/context'

/** What another terminal shows to be signed in. */
export interface LoginCode {
  /** Begins with the terminal's kind. */
  qrCodeId?: string
  client_code?: string
  expire?: string
  orgCode?: string
}

export const scannedLogin = defineHandover<LoginCode>('result', { isProof: true })
