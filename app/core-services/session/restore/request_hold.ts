// Before the session's provider is there nobody signs requests, or hears that the login is over.

let hold: { released: Promise<void>; onMissing: () => void } | undefined

/** Until `release` nothing is asked of the service. `answerIsMissing` resolves when a read has to wait for that. */
export function holdRequests() {
  let letGo = () => {}
  const released = new Promise<void>((resolve) => {
    letGo = resolve
  })
  const answerIsMissing = new Promise<void>((onMissing) => {
    hold = { released, onMissing }
  })
  const release = () => {
    hold = undefined
    letGo()
  }
  return { answerIsMissing, release }
}

/** Resolves when requests may be sent. Whoever restores the session learns that storage alone can't do it. */
export async function requestsAreAllowed(): Promise<void> {
  hold?.onMissing()
  await hold?.released
}
