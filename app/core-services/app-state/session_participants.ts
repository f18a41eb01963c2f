/**
 * What other areas do when a session starts. The login manager calls these at their moment, in this order; `root/`
 * fills them in.
 */
interface SessionParticipants {
  /** Before the person counts as logged in: nothing of the former church may show. */
  resetPublishing: () => void
  /** Once the person counts as logged in. Nobody waits for it. */
  connectPushStream: (organizationId: string | null) => void
  /** Reads what the church publishes, and gives the function that shows it. If that fails, so does the sign-in. */
  readPublishing: () => Promise<() => void>
}

export const sessionParticipants: SessionParticipants = {
  resetPublishing: () => {},
  connectPushStream: () => {},
  readPublishing: async () => () => {},
}

export function fillSessionParticipants(participants: Partial<SessionParticipants>): void {
  Object.assign(sessionParticipants, participants)
}
