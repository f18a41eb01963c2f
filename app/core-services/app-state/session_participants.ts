/**
 * What other areas do when a session starts. The login manager calls these at their moment, in this order; `root/`
 * fills them in.
 */
interface SessionParticipants {
  /** Before the person counts as logged in: nothing of the former church may show. */
  resetPublishing: () => void
  /** Once the person counts as logged in. Nobody waits for it. */
  connectPushStream: (organizationId: string | null) => void
  /** Once the church, campus and person are known. If it fails, so does the sign-in. */
  bootPublishing: () => Promise<void>
}

export const sessionParticipants: SessionParticipants = {
  resetPublishing: () => {},
  connectPushStream: () => {},
  bootPublishing: async () => {},
}

export function fillSessionParticipants(participants: Partial<SessionParticipants>): void {
  Object.assign(sessionParticipants, participants)
}
