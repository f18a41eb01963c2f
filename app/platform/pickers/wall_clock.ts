// For the browser's date picker, whose inputs know neither instants nor zones.

/** What calendar and clock show: "YYYY-MM-DD" and "HH:mm". */
export interface WallClock {
  date: string
  time: string
}

/** The instant at which a clock in UTC shows what the zone's shows at this one. */
function asIfUtc(instant: number, timeZone: string | undefined): number {
  const format = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  })
  const parts = format.formatToParts(instant)
  const part = (name: string) => Number(parts.find(({ type }) => type === name)?.value)
  return Date.UTC(part('year'), part('month') - 1, part('day'), part('hour'), part('minute'))
}

export function wallClockAt(instant: Date, timeZone?: string): WallClock {
  const text = new Date(asIfUtc(instant.getTime(), timeZone)).toISOString()
  return { date: text.slice(0, 10), time: text.slice(11, 16) }
}

/** A time that the clocks skip in spring is taken an hour later; of one that comes twice, the first. */
export function instantOf({ date, time }: WallClock, timeZone?: string): Date {
  const wanted = Date.parse(`${date}T${time}:00Z`)
  const day = 86_400_000
  const byOffsetAt = (near: number) => wanted - (asIfUtc(near, timeZone) - near)
  const [before, after] = [byOffsetAt(wanted - day), byOffsetAt(wanted + day)]
  const shows = (instant: number) => asIfUtc(instant, timeZone) === wanted
  return new Date(!shows(before) && shows(after) ? after : before)
}
