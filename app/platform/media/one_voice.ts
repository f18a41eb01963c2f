// Phones and browsers let all that sounds in one app sound at once. Here whatever begins silences what began before.

let silenceLatest = () => {}

export function soundAlone(silence: () => void): void {
  const silenceFormer = silenceLatest
  silenceLatest = silence
  if (silence !== silenceFormer) silenceFormer()
}
