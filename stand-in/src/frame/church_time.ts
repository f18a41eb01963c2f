// Times of sample records: the church's own clock, on days around today.
import type { World } from './world.ts'

const wholeDay = 86_400_000

/** What a clock in the zone shows, as if it were UTC. */
function wallClock(instant: number, timeZone: string): number {
  const format = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  })
  const parts = Object.fromEntries(format.formatToParts(instant).map(({ type, value }) => [type, Number(value)]))
  const { year = 0, month = 1, day = 1, hour, minute } = parts
  return Date.UTC(year, month - 1, day, hour, minute)
}

function churchZone({ store }: World, church: string): string {
  return String(store.get('Organization', church).attributes['time_zone'] ?? 'America/Los_Angeles')
}

/** The instant at which the church's clock shows this time, so many days from today: `churchTime(world, '42', 3, '19:30')`. */
export function churchTime(world: World, church: string, days: number, time: string): string {
  const zone = churchZone(world, church)
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  const today = Math.floor(wallClock(world.clock.now().getTime(), zone) / wholeDay) * wholeDay
  const wanted = today + days * wholeDay + (hours * 60 + minutes) * 60_000
  // The second look finds the right side of a clock change.
  const near = wanted - (wallClock(wanted, zone) - wanted)
  return new Date(near - (wallClock(near, zone) - wanted)).toISOString()
}

/** How many days it is until the church's next Sunday; 0 on a Sunday. */
export function daysToSunday(world: World, church: string): number {
  const weekday = new Date(wallClock(world.clock.now().getTime(), churchZone(world, church))).getUTCDay()
  return (7 - weekday) % 7
}
