// Phones and browsers let all that sounds in one app sound at once. Here whatever begins silences what began before.

let silenceLatest = () => {}
let changedAt = 0

export function soundAlone(silence: () => void): void {
  if (silence === silenceLatest) return
  const silenceFormer = silenceLatest
  silenceLatest = silence
  changedAt = Date.now()
  silenceFormer()
}

/** For a sound that was asked for then, and is there only now: whoever has begun another one meanwhile wants to hear that. */
export const anotherHasBegunSince = (time: number): boolean => changedAt > time
