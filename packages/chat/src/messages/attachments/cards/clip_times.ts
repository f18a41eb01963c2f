const LOADING = 'Loading...'

function getMinutesAndSeconds(milliseconds: number) {
  const seconds = Math.floor(milliseconds / 1000)
  return [Math.floor(seconds / 60), seconds % 60] as const
}

/** "1m 5s" or "4s". */
export function durationText(milliseconds: number): string {
  if (!milliseconds) return LOADING
  const [minutes, seconds] = getMinutesAndSeconds(milliseconds)
  return minutes > 0 ? `${minutes}m ${seconds}s` : `${seconds}s`
}

/** "01:05". */
export function progressionText(milliseconds: number): string {
  if (!milliseconds) return LOADING
  return getMinutesAndSeconds(milliseconds)
    .map((part) => String(part).padStart(2, '0'))
    .join(':')
}
