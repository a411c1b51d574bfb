import { defineHandover } from '@/context'

/** Whoever gets an authorisation code, beside what the address says of them. */
export const authorised = defineHandover<{ photo: string }>('authorised')
