import { sharedRecord } from './shared-record'

/**
 * The keys of files that are recorded as one set, and that others may change, too. `read` hears how
 * many are known to be there.
 */
export function sharedFiles(read: (known: number) => Promise<string[]>) {
  let known = 0
  const files = sharedRecord(async () => {
    const keys = await read(known)
    known = keys.length
    return keys
  })

  return {
    read: files.read,
    save: <Answer>(own: string[], send: (all: string[]) => Promise<Answer>) =>
      files.save(own, async (all) => {
        // Those that it takes out may be gone, also if its answer is lost.
        known = Math.min(known, all.length)
        const answer = await send(all)
        known = all.length
        return answer
      }),
  }
}
