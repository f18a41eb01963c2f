const twoDigits = (value: number) => String(value).padStart(2, '0')

/** 12:34, or from an hour on 1:12:34. Takes milliseconds. */
export function formattedPlayTime(time: number): string {
  const seconds = Math.floor(time / 1000)
  const hours = Math.floor(seconds / 3600)
  const rest = `${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(seconds % 60)}`
  return hours > 0 ? `${hours}:${rest}` : rest
}
