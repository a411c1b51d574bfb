/** Answers of the depot's office and of its send-oil team to a station's report; empty before. */
interface SealConfirmation {
  /** "43" the photos don't match, "0" they do. */
  misMatching: string
  /** "44" the tanker wasn't sealed, "0" it was. */
  noSealing: string
}

/** Records of the first kind hold 43 or 44 alone, for whichever of both was found. */
export function readConfirmation(text?: string): SealConfirmation {
  const { misMatching, noSealing } = readJson<Record<string, number | string>>(text) ?? {}
  if (misMatching === undefined && (typeof noSealing === 'number' || noSealing === '43')) {
    return {
      misMatching: Number(noSealing) === 43 ? '43' : '0',
      noSealing: Number(noSealing) === 44 ? '44' : '0',
    }
  }
  const plain = (code?: number | string) => String(code ?? '').replaceAll("'", '')
  return { misMatching: plain(misMatching), noSealing: plain(noSealing) }
}

/** Nothing is read from what isn't JSON. */
export function readJson<T>(text?: string): T | undefined {
  try {
    return JSON.parse(text || 'null') ?? undefined
  } catch {
    return undefined
  }
}
