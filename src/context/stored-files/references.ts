/** Where a file lies in the object storage. Records name it "bucket:key", several joined by ";". */
export interface StoredFile {
  bucket: string
  key: string
}

/** The bucket of a business centre. Callers without a centre share the one named "undefined". */
export const buildBucketName = (center?: string) => `vudez-${center}-pre`

export const toReference = ({ bucket, key }: StoredFile) => `${bucket}:${key}`

export function parseReference(reference: string): StoredFile {
  const colon = reference.indexOf(':')
  return { bucket: reference.slice(0, colon), key: reference.slice(colon + 1) }
}

export const joinReferences = (references: string[]) => references.join(';')

export const splitReferences = (text?: string | null) => text?.split(';').filter(Boolean) ?? []
