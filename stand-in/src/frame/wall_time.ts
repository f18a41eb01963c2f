// What a clock in a zone shows, counted as if it were UTC: days and hours can be added to it across a clock change.
const formats = new Map<string, Intl.DateTimeFormat>()

function formatFor(timeZone: string): Intl.DateTimeFormat {
  const n = 'numeric'
  const format =
    formats.get(timeZone) ??
    new Intl.DateTimeFormat('en-US', { timeZone, hourCycle: 'h23', year: n, month: n, day: n, hour: n, minute: n })
  formats.set(timeZone, format)
  return format
}

export function wallClock(instant: number, timeZone: string): number {
  const shown = formatFor(timeZone).formatToParts(instant)
  const parts = Object.fromEntries(shown.map(({ type, value }) => [type, Number(value)]))
  const { year = 0, month = 1, day = 1, hour, minute } = parts
  return Date.UTC(year, month - 1, day, hour, minute) + (instant % 60_000)
}

/** The instant at which the zone's clock shows this. */
export function instantAt(wanted: number, timeZone: string): string {
  // The second look finds the right side of a clock change.
  const near = wanted - (wallClock(wanted, timeZone) - wanted)
  return new Date(near - (wallClock(near, timeZone) - wanted)).toISOString()
}

export const wholeDay = 86_400_000
