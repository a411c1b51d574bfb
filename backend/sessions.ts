/**
 * Starts, finds and ends sign-in sessions without storing them: the token is the session as
 * encoded JSON, and only the endings are kept, as a list of tests in memory.
 */
export interface Session {
  staffENo: string
  orgCode: string
  deviceName: string
  /** When the sign-in happened, in ms. */
  since: number
}

const lifetime = 7 * 24 * 3600 * 1000

/** A token carries its session, so that it outlives a restart of the development server. */
export function createSessions() {
  const ended: ((token: string, session: Session) => boolean)[] = []

  return {
    // The start time is set here, as both expiry and endOthers depend on it.
    start(session: Omit<Session, 'since'>) {
      const text = JSON.stringify({ ...session, since: Date.now() })
      return Buffer.from(text).toString('base64url')
    },
    find(token: string): Session | undefined {
      try {
        const session = JSON.parse(Buffer.from(token, 'base64url').toString()) as Session
        const valid =
          Date.now() - session.since < lifetime && !ended.some((ends) => ends(token, session))
        return valid ? session : undefined
      } catch {
        // Text that can't be parsed counts as no session.
        return undefined
      }
    },
    end(token: string) {
      ended.push((other) => other === token)
    },
    endOthers(staffENo: string, kept?: string) {
      const now = Date.now()
      // Sessions started after this moment don't match, so a new sign-in works.
      ended.push(
        (token, session) => session.staffENo === staffENo && session.since <= now && token !== kept,
      )
    },
  }
}
